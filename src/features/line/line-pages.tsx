import { useCubit } from '@/core/use-cubit';
import { FailedPage } from '@/design/feedback/empty-screen';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { OrganismList } from '@/engine/organism-list';
import { kindOf } from '@/engine/organisms';
import { usePage, usePageController } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { OrgFilterCategoryLoader } from '@/organisms/controls/filters/skeleton';
import { OrgDetailsLListLoader } from '@/organisms/transactions/movements/skeleton';
import { BareServerPage } from '@/templates/titled-server-page';
import styles from './line.module.css';
import { blocksOf } from './line-body';

type Props = { data: ArgumentsDataScreen };

const barWith = (title: string) => <MainAppBar bottom={<CommonAppBarSliver title={title} />} />;

const TitledPage = ({ data: { body = {} }, title }: Props & { title: string }) => (
  <BareServerPage controller={usePageController({ params: body })} appBar={barWith(title)} />
);

/** The ways to pay for an operation; each leads on by its own destination. */
export const PaymentMethodePage = ({ data: { body = {}, screenName } }: Props) => (
  <BareServerPage
    controller={usePage({ params: body }, screenName)}
    appBar={barWith(S.label_payment_method)}
  />
);

export function MyConsumptionPage({ data: { body = {} } }: Props) {
  const controller = usePageController({ params: body });
  const appBar = barWith(S.label_my_consumption);
  return <BareServerPage controller={controller} appBar={appBar} blocksOn={controller.screenName} />;
}

export const MyLineOfferDetailsPage = ({ data }: Props) => (
  <TitledPage data={data} title={S.label_my_line_offer_details} />
);

export const MoreFeaturesPage = ({ data }: Props) => <TitledPage data={data} title={S.title_more_features} />;

export function MyTransactionPage({ data: { body = {}, screenName } }: Props) {
  const controller = usePage({ params: body }, screenName);
  const appBar = barWith(S.label_my_transaction);
  const hasNoPlaceholder = useCubit(
    controller,
    ({ page, failure, skeleton }) =>
      !(page || failure) && skeleton && !blocksOf(skeleton).some((block) => kindOf(block)?.skeleton),
  );
  if (!hasNoPlaceholder)
    return <BareServerPage controller={controller} appBar={appBar} blocksOn={controller.screenName} />;
  return (
    <CommonScaffold appBar={appBar}>
      <OrgDetailsLListLoader />
    </CommonScaffold>
  );
}

export function HistoryPage({ data: { body = {}, screenName } }: Props) {
  const controller = usePageController({ params: body });
  const ownName = screenName || controller.screenName;
  useRefresh(ownName, ({ body }) => controller.reload({ body }));
  // Under another name it hears of the history's changes too, but keeps its own request.
  useRefresh(Signal.lineHistory, () => ownName !== Signal.lineHistory && controller.reload());
  return <BareServerPage controller={controller} appBar={barWith(S.label_my_history)} />;
}

/** The customer's lines, for the tab behind this sheet to show one of them. */
export const OtherLinesPage = ({ data: { body = {} } }: Props) => (
  <BareServerPage controller={usePageController({ params: body })} />
);

const FILTERS = ['org_filter_category', 'org_filter_category_multiple'];

/** Narrows the history behind this sheet. */
export function MyTransactionFilterPage({ data }: Props) {
  const controller = usePageController({ params: data.body ?? {}, from: 'templateOfAnswer' });
  const { page, failure } = useCubit(controller, (state) => state);
  if (failure)
    return <FailedPage failure={failure} buttonAction={() => controller.reload({ refresh: true })} />;
  if (!page) return <OrgFilterCategoryLoader />;
  const filter = blocksOf(page).find(({ organismName }) => FILTERS.includes(String(organismName)));
  return (
    <div className={styles.sheet}>
      <OrganismList organisms={{ filter }} />
    </div>
  );
}
