import { endPageAboveKeyboard } from '@/design/foundation/keyboard';
import { followFocus } from '@/navigation/router/follow-focus';
import { keepOnPhone } from './update';

/** What the first page can do without, for as long as the app is open. */
export function goOn(): void {
  followFocus();
  // Chrome, which has this, ends the page above its keyboard by itself.
  if (!('virtualKeyboard' in navigator)) endPageAboveKeyboard();
  void keepOnPhone();
}
