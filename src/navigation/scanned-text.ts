import { getInternalRedirection } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { messenger } from '@/design/messenger';
import { openDestination } from './destinations';
import { navigate } from './navigate';
import { argumentsOfMoneyLink, type MiniServiceLink, scannedLinkOf } from './scanned-links';

/** Follows a scanned or received link to a money operation or a partner's mini-service. False when it is neither. */
export function openScannedText(text: string): boolean {
  const link = scannedLinkOf(text);
  if (link?.kind === 'miniService') openMiniService(text, link);
  else if (link) {
    const page = argumentsOfMoneyLink(link, session.msisdn);
    navigate(page.routeName ?? '', page);
  }
  return link !== undefined;
}

async function openMiniService(text: string, { redirection }: MiniServiceLink): Promise<void> {
  if (redirection) {
    const answer = await messenger.whileLoading(getInternalRedirection(redirection));
    if (answer.isErr()) return messenger.showErrorSnackbar(messageOf(answer.error));
    const { redirectionType, destinationModel } = answer.value;
    if (redirectionType === 'NATIVE' && destinationModel) return openDestination(destinationModel);
  }
  navigate('/LoadingServiceByQRCodePage', text);
}
