import { BasicText } from '@/design/text/text';
import { isIphone } from '@/platform/device';
import { playerTexts } from './texts';

/** Before iOS 17.1, an iPhone plays no stream at all. */
export const canStream = () => 'MediaSource' in globalThis || 'ManagedMediaSource' in globalThis;

/** What is sold is protected, and iPhones know no protection but their maker's. */
const canPlayProtected = () => canStream() && 'requestMediaKeySystemAccess' in navigator && !isIphone();

/** Stands beside the way to buy something to watch: this phone may not play it, but another device of the customer. */
export const UnplayableNotice = () =>
  !canPlayProtected() && <BasicText textType="titleSmall" text={playerTexts().unable} as="p" />;
