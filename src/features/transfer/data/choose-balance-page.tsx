import { useCubit } from '@/core/use-cubit';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonScaffold } from '@/design/page/page-frame';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { DataBalanceChoice } from '@/organisms/balances/consumption/data-balance-choice';
import { OrgCardConsumptionLoader } from '@/organisms/balances/consumption/skeleton';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { useFlow } from '@/templates/flow-shell';
import { DataTransferMultipleBloc } from './data-transfer';

export default function ChooseBalancePage() {
  const round = useCubit(useFlow(DataTransferMultipleBloc), (state) => state.round);
  return <ChooseBalance key={round} />;
}

function ChooseBalance() {
  const flow = useFlow(DataTransferMultipleBloc);
  const { value: page, failure, retry, renew } = useLoaded(flow.getListDataBalance);
  // Where it was opened during the payment, it doesn't begin anew.
  useRefresh(Signal.done, ({ refresh }) => refresh || renew());
  if (failure) return <FailedPage failure={failure} buttonAction={retry} />;
  if (!page) return <OrgCardConsumptionLoader sectionTitle={S.label_choose_data_balance} />;

  const { items = [], button: { label, destinationModel } = {}, ...empty } = page;
  const choose = (index: number) => {
    flow.chooseBalance(items[index]);
    navigate('/DataTransferSelectNumberPath');
  };
  return (
    <CommonScaffold>
      {items.length ? (
        <DataBalanceChoice items={items} onChosen={choose} />
      ) : (
        <EmptyBlock
          {...empty}
          label={label}
          onPressed={destinationModel && (() => openDestination(destinationModel))}
        />
      )}
    </CommonScaffold>
  );
}
