import { useLoaded } from '@/core/use-loaded';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { CardConsumptionContainer } from '@/organisms/balances/consumption/data-balance-choice';
import { OrgCardConsumptionLoader } from '@/organisms/balances/consumption/skeleton';
import { OrgEmptyPage } from '@/organisms/lists/empty/empty-page';
import { useFlow } from '@/templates/flow-shell';
import { DataTransferMultipleBloc } from './data-transfer';

export default function ChooseBalancePage() {
  const flow = useFlow(DataTransferMultipleBloc);
  const { value: page, failure, retry } = useLoaded(flow.getListDataBalance);
  if (failure) return <ScreenEmptyData.failed failure={failure} buttonAction={retry} />;
  if (!page) return <OrgCardConsumptionLoader sectionTitle={S.label_choose_data_balance} />;

  const { items = [], button: { label, destinationModel } = {}, ...empty } = page;
  const choose = (index: number) => {
    flow.chooseBalance(items[index]);
    navigate('/DataTransferSelectNumberPath');
  };
  return (
    <CommonScaffold>
      {items.length ? (
        <CardConsumptionContainer items={items} onChosen={choose} />
      ) : (
        <OrgEmptyPage
          {...empty}
          label={label}
          onPressed={destinationModel && (() => openDestination(destinationModel))}
        />
      )}
    </CommonScaffold>
  );
}
