import { http } from '@/core/http-client';
import { localStore } from '@/core/local-store';
import { settings } from '@/core/settings';
import { version } from '../../package.json';

export const appInfo = {
  appName: 'Tavik',
  version,
  get buildNumber() {
    return settings.buildNumber;
  },
};

interface UserAgentData {
  getHighEntropyValues(hints: string[]): Promise<{ model?: string; platformVersion?: string }>;
}

/** Headers are Latin: what else a maker put into a name is left out. */
const headerText = (text = '') => text.replace(/[^\x20-\x7e]/g, '');

async function deviceId(): Promise<string> {
  const known = await localStore.read('DEVICE_ID');
  if (typeof known === 'string') return known;
  const made = crypto.randomUUID();
  localStore.write('DEVICE_ID', made);
  return made;
}

/** An iPad too, which calls itself a Mac. Every browser there has Safari's engine, whatever its name. */
export const isIphone = () =>
  /iPhone|iPad/.test(navigator.userAgent) ||
  (navigator.userAgent.includes('Macintosh') && navigator.maxTouchPoints > 1);

let osVersion = '';

/** Empty where the browser doesn't tell. */
export const deviceOsVersion = () => osVersion;

/** Tells the backend of this device with every request. The browser knows the model, but not its maker. */
export async function introduceDevice(): Promise<void> {
  const { userAgentData } = navigator as { userAgentData?: UserAgentData };
  const [deviceUuid, device] = await Promise.all([
    deviceId(),
    userAgentData?.getHighEntropyValues(['model', 'platformVersion']).catch(() => undefined),
  ]);
  osVersion = headerText(device?.platformVersion);
  const headers = {
    versionApp: appInfo.buildNumber,
    versionName: appInfo.version,
    deviceModel: headerText(device?.model),
    deviceUuid,
    deviceOsVersion: osVersion,
    deviceManufacturer: '',
    deviceOs: 'Android',
  };
  http.addHeaders(() => headers);
}
