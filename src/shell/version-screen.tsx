import { renewApp } from '@/app-state/renew-app';
import { useCubit } from '@/core/use-cubit';
import { EmptyDataScreen, FailedPage } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import type { DashboardBloc } from './dashboard-bloc';

/** The version that this start of the app was for. Where it is still announced, the servers don't have it yet. */
const FETCHED = 'fetched version';

async function update(version: string): Promise<void> {
  sessionStorage.setItem(FETCHED, version);
  await renewApp();
  sessionStorage.removeItem(FETCHED);
}

/** Stands over the tabs while the operator has something to say of the running version. */
export function VersionScreen({ dashboard }: { dashboard: DashboardBloc }) {
  const { appVersionStatus, appVersion, releaseNote } = useCubit(dashboard, (state) => state);
  if (appVersionStatus === 'showMaintenanceScreen') {
    return (
      <FailedPage
        title={S.label_maintenance_title}
        message={S.label_maintenance_description}
        buttonAction={() => messenger.cover(dashboard.globalSettingsApp(), 'hides')}
      />
    );
  }
  const canWait = appVersionStatus === 'update' || sessionStorage.getItem(FETCHED) === appVersion;
  return (
    <EmptyDataScreen
      illustration="atom_illustration_updateapp.svg"
      title={S.label_new_version}
      message={releaseNote || S.label_Update_Notification(appVersion)}
      buttonTitle={S.label_update}
      buttonAction={() => update(appVersion)}
      {...(canWait && {
        buttonSecondaryTitle: S.label_update_later,
        buttonSecondaryAction: () => dashboard.setNoUpdateStatus(),
      })}
    />
  );
}
