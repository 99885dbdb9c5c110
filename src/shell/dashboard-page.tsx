import { useEffect } from 'react';
import { remember, session } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { identify } from '@/core/analytics';
import { settings } from '@/core/settings';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { messenger } from '@/design/feedback/messenger';
import { language } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { DASHBOARD_TABS } from '@/navigation/router/dashboard-tabs';
import { TabPages } from '@/navigation/router/tab-pages';
import { leftPayment } from '@/payments/left-payment';
import { askForNotifications } from '@/platform/notifications';
import { DashboardBloc } from './dashboard-bloc';
import styles from './dashboard-page.module.css';
import { DashboardTabs } from './dashboard-tabs';
import './feature-routes';
import './organisms';
import { renewPushSubscription } from './push';
import { renewPages } from './renew-pages';
import { VersionScreen } from './version-screen';

/** How long the home page has the network and the customer's eye to itself. */
const HOME_TIME = 400;

async function catchUp(dashboard: DashboardBloc): Promise<void> {
  void renewPages();
  void dashboard.globalSettingsApp();
  void appBloc.countNotifications();
  renewPushSubscription();
  if (session.msisdn) identify(session.msisdn, { tenantId: settings.tenantId });
  if (session.showBottomSheetCollectData === false) navigate('/ImproveTavikPage');
  void tellWhenFull();
  const told = await leftPayment();
  if (told) {
    const { tellUnknown } = await import('@/payments/payment');
    // Long before all that is open.
    void tellUnknown(told, 0);
  }
}

/** What the phone can't keep is lost at the next start: the session, too. */
async function tellWhenFull(): Promise<void> {
  if (await remember({ firstLaunch: session.firstLaunch })) return;
  const { storeTrouble } = await import('@/platform/store-trouble');
  messenger.showErrorSnackbar(storeTrouble()[language()]);
}

/** The app's main page: four tabs, each with what was opened in it. */
export default function DashboardPage() {
  const dashboard = useOwnCubit(() => new DashboardBloc());
  const hasNews = useCubit(dashboard, ({ appVersionStatus }) => appVersionStatus !== 'noUpdate');
  useEffect(() => {
    // Not every browser tells by itself that the customer has agreed.
    askForNotifications(renewPushSubscription);
    const timer = setTimeout(() => catchUp(dashboard), HOME_TIME);
    return () => clearTimeout(timer);
  }, [dashboard]);
  return (
    <div className={styles.dashboard}>
      <div inert={hasNews}>
        <TabPages pages={DASHBOARD_TABS}>
          {(page, tabs) => <DashboardTabs {...tabs}>{page}</DashboardTabs>}
        </TabPages>
      </div>
      {hasNews && <VersionScreen dashboard={dashboard} />}
    </div>
  );
}
