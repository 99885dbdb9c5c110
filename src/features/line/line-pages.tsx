import { CommonAppBarSliver, MainAppBar } from '@/design/page/page-frame';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { LineBody, loadAnew, useLinePage } from './line-body';

type Props = { data: ArgumentsDataScreen };

const barWith = (title: string) => <MainAppBar bottom={<CommonAppBarSliver title={title} />} />;

function TitledPage({ data, title, isGeneric = true }: Props & { title: string; isGeneric?: boolean }) {
  const controller = useLinePage(data.body, data.screenName);
  return <LineBody controller={controller} appBar={barWith(title)} isGeneric={isGeneric} />;
}

/** The ways to pay for an operation; each leads on by its own destination. */
export const PaymentMethodePage = ({ data }: Props) => (
  <TitledPage data={data} title={S.label_payment_method} />
);

export const MyConsumptionPage = ({ data }: Props) => (
  <TitledPage data={data} title={S.label_my_consumption} isGeneric={false} />
);

export const MyLineOfferDetailsPage = ({ data }: Props) => (
  <TitledPage data={data} title={S.label_my_line_offer_details} />
);

export const MoreFeaturesPage = ({ data }: Props) => <TitledPage data={data} title={S.title_more_features} />;

export const MyTransactionPage = ({ data }: Props) => (
  <TitledPage data={data} title={S.label_my_transaction} />
);

export function HistoryPage({ data: { body, screenName } }: Props) {
  const controller = useLinePage(body, screenName);
  // Under another name it hears of the history's changes too, but keeps its own request.
  useRefresh(Signal.lineHistory, () => screenName !== Signal.lineHistory && loadAnew(controller));
  return <LineBody controller={controller} appBar={barWith(S.label_my_history)} />;
}
