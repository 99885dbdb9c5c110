import { CustomScreensBodyData } from '@/entities/custom-screens-body';
import { perNumberList } from './per-number-list';

const bodies = perNumberList('CUSTOM_SCREENS_BODY_KEY', 'msisdn', CustomScreensBodyData);

/** What a finished payment adds to later data requests of the screens it names. */
export const getCustomScreensBody = (): CustomScreensBodyData | undefined => bodies.entries()[0];

export function customBodyOf(screenName: string): CustomScreensBodyData['body'] {
  const { screenNames, body } = getCustomScreensBody() ?? {};
  return screenNames?.includes(screenName) ? body : undefined;
}

export const setCustomScreensBody = (body: CustomScreensBodyData): Promise<boolean> =>
  bodies.change(() => [body]);
