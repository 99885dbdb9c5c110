import { messageOf } from '@/api/error-messages';
import { globalSettings } from '@/api/global-settings';
import { session } from '@/api/session';
import { messenger } from '@/design/feedback/messenger';

/**
 * Opens something with one of the operator's texts, which is empty where the global settings have none. Settings that
 * never arrived are asked for again; without them, the customer reads why nothing opens.
 */
export async function withGlobalText(
  key: 'deepLink' | 'engagement' | 'legalInfo' | 'thirdParty',
  open: (text: string) => unknown,
): Promise<void> {
  if (!session.globalSettings) {
    const answer = await messenger.cover(globalSettings(), 'callsOff');
    if (!answer) return;
    if (answer.isErr()) return messenger.showErrorSnackbar(messageOf(answer.error));
  }
  const text = session.globalSettings?.[key];
  open(typeof text === 'string' ? text : '');
}
