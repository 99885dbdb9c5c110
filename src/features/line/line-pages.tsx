import { useCubit } from '@/core/use-cubit';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { OrganismList } from '@/engine/organism-list';
import { kindOf } from '@/engine/organisms';
import { usePageController } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { OrgFilterCategoryLoader } from '@/organisms/controls/filters/skeleton';
import { OrgDetailsLListLoader } from '@/organisms/transactions/movements/skeleton';
import styles from './line.module.css';
import { blocksOf, LineBody, useLinePage } from './line-body';

type Props = { data: ArgumentsDataScreen };

const barWith = (title: string) => <MainAppBar bottom={<CommonAppBarSliver title={title} />} />;

const TitledPage = ({ data, title }: Props & { title: string }) => (
  <LineBody controller={useLinePage(data.body)} appBar={barWith(title)} />
);

/** The ways to pay for an operation; each leads on by its own destination. */
export const PaymentMethodePage = ({ data }: Props) => (
  <LineBody controller={useLinePage(data.body, data.screenName)} appBar={barWith(S.label_payment_method)} />
);

export function MyConsumptionPage({ data }: Props) {
  const controller = useLinePage(data.body);
  const appBar = barWith(S.label_my_consumption);
  return <LineBody controller={controller} appBar={appBar} blocksOn={controller.screenName} />;
}

export const MyLineOfferDetailsPage = ({ data }: Props) => (
  <TitledPage data={data} title={S.label_my_line_offer_details} />
);

export const MoreFeaturesPage = ({ data }: Props) => <TitledPage data={data} title={S.title_more_features} />;

export function MyTransactionPage({ data }: Props) {
  const controller = useLinePage(data.body, data.screenName);
  const appBar = barWith(S.label_my_transaction);
  const hasNoPlaceholder = useCubit(
    controller,
    ({ page, failure, skeleton }) =>
      !(page || failure) && skeleton && !blocksOf(skeleton).some((block) => kindOf(block)?.skeleton),
  );
  if (!hasNoPlaceholder)
    return <LineBody controller={controller} appBar={appBar} blocksOn={controller.screenName} />;
  return (
    <CommonScaffold appBar={appBar}>
      <OrgDetailsLListLoader />
    </CommonScaffold>
  );
}

export function HistoryPage({ data: { body, screenName } }: Props) {
  const controller = useLinePage(body, screenName);
  // Under another name it hears of the history's changes too, but keeps its own request.
  useRefresh(Signal.lineHistory, () => screenName !== Signal.lineHistory && controller.loadAnew());
  return <LineBody controller={controller} appBar={barWith(S.label_my_history)} />;
}

/** The customer's lines, for the tab behind this sheet to show one of them. */
export const OtherLinesPage = ({ data }: Props) => <LineBody controller={useLinePage(data.body)} />;

const FILTERS = ['org_filter_category', 'org_filter_category_multiple'];

/** Narrows the history behind this sheet. */
export function MyTransactionFilterPage({ data }: Props) {
  const controller = usePageController({ params: data.body ?? {}, from: 'templateOfAnswer' });
  const { page, failure } = useCubit(controller, (state) => state);
  if (failure) return <ScreenEmptyData.failed failure={failure} buttonAction={() => controller.loadAnew()} />;
  if (!page) return <OrgFilterCategoryLoader />;
  const filter = blocksOf(page).find(({ organismName }) => FILTERS.includes(String(organismName)));
  return (
    <div className={styles.sheet}>
      <OrganismList organisms={{ filter }} />
    </div>
  );
}
