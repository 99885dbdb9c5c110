import { getInternalRedirection } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { messenger } from '@/design/messenger';
import { openDestination } from './destinations';
import { navigate } from './navigate';
import { argumentsOfMoneyLink, scannedTextOf } from './scanned-links';

/** Follows a scanned or received text to a money operation or a partner's service. False when it is none of these. */
export function openScannedText(text: string): boolean {
  const scanned = scannedTextOf(text);
  switch (scanned.kind) {
    case 'code':
    case 'otherLink':
      return false;
    case 'instantPayment':
    case 'miniService':
      void openService(text, scanned.redirection);
      return true;
    default: {
      const page = argumentsOfMoneyLink(scanned, session.msisdn);
      navigate(page.routeName ?? '', page);
      return true;
    }
  }
}

async function openService(text: string, redirection: Record<string, string> | undefined): Promise<void> {
  if (redirection) {
    const answer = await messenger.whileLoading(getInternalRedirection(redirection));
    if (answer.isErr()) return messenger.showErrorSnackbar(messageOf(answer.error));
    const { redirectionType, destinationModel } = answer.value;
    if (redirectionType === 'NATIVE' && destinationModel) return openDestination(destinationModel);
  }
  navigate('/LoadingServiceByQRCodePage', text);
}
