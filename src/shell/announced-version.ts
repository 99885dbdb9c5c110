import * as z from 'zod/mini';
import { isAppVersionGreaterThan } from '@/core/app-version';
import { flag, type JsonMap, opt, text, vital } from '@/entities/codecs';

type AppVersionStatus = 'noUpdate' | 'update' | 'forceUpdate' | 'showMaintenanceScreen';

/** What the operator announces; "appVesion" is how the server writes it. */
const Announcement = z.object({
  forceUpdate: flag,
  appVesion: z.object({
    version: vital(text),
    releaseNote: opt(text),
    showMaintenanceScreen: flag,
  }),
});

export interface AnnouncedVersion {
  appVersionStatus: AppVersionStatus;
  appVersion: string;
  releaseNote: string;
}

/** How the running build stands to what the global settings announce; nothing when they announce nothing. */
export function announcedVersion(settings: JsonMap, buildNumber: string): AnnouncedVersion | undefined {
  const { data } = Announcement.safeParse(settings);
  if (!data || settings.forceUpdate === undefined) return undefined;
  const { version = '', releaseNote = '', showMaintenanceScreen } = data.appVesion;
  const status = () => {
    if (showMaintenanceScreen) return 'showMaintenanceScreen';
    if (!isAppVersionGreaterThan(buildNumber, version)) return 'noUpdate';
    return data.forceUpdate ? 'forceUpdate' : 'update';
  };
  return { appVersionStatus: status(), appVersion: version, releaseNote };
}
