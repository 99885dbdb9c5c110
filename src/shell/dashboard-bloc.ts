import { globalSettings } from '@/api/global-settings';
import { session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { appInfo } from '@/platform/device';
import { type AnnouncedVersion, announcedVersion } from './announced-version';

/** Whether the running version may go on. */
export class DashboardBloc extends Cubit<AnnouncedVersion> {
  constructor() {
    super({ appVersionStatus: 'noUpdate', appVersion: '', releaseNote: '' });
  }

  async globalSettingsApp(): Promise<void> {
    const known = session.globalSettings;
    const settings = (await globalSettings()).unwrapOr(undefined);
    const announced = settings && announcedVersion(settings, appInfo.buildNumber);
    // Without an answer the last settings hold, but their maintenance may be over.
    const isOver = settings === known && announced?.appVersionStatus === 'showMaintenanceScreen';
    if (announced && !isOver) this.emit(announced);
    else this.setNoUpdateStatus();
  }

  /** "Later" holds until the dashboard is opened anew. */
  setNoUpdateStatus(): void {
    this.emit({ appVersionStatus: 'noUpdate' });
  }
}
