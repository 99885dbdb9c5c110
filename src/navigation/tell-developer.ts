import { log } from '@/core/log';
import { messenger } from '@/design/feedback/messenger';

/** Says where a tap leads nowhere. Customers see nothing of it. */
export function tellDeveloper(message: string): void {
  log.error('navigate', message);
  if (import.meta.env.DEV) messenger.showSnackbar({ message });
}
