import { globalSettings } from '@/api/global-settings';
import { Cubit } from '@/core/cubit';
import { appInfo } from '@/platform/device';
import { type AnnouncedVersion, announcedVersion } from './announced-version';

/** Whether the running version may go on. */
export class DashboardBloc extends Cubit<AnnouncedVersion> {
  constructor() {
    super({ appVersionStatus: 'noUpdate', appVersion: '', releaseNote: '' });
  }

  async globalSettingsApp(): Promise<void> {
    const settings = (await globalSettings()).unwrapOr(undefined);
    const announced = settings && announcedVersion(settings, appInfo.buildNumber);
    if (announced) this.emit(announced);
  }

  /** "Later" holds until the dashboard is opened anew. */
  setNoUpdateStatus(): void {
    this.emit({ appVersionStatus: 'noUpdate' });
  }
}
