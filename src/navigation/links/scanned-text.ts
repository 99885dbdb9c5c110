import { getInternalRedirection } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { messenger } from '@/design/feedback/messenger';
import { openDestination } from '../destinations';
import { navigate, navigateByName } from '../navigate';
import { argumentsOfMoneyLink, scannedTextOf } from './scanned-links';

/** Follows a scanned or received text to a money operation or a partner's service. False when it is none of these. */
export function openScannedText(text: string): boolean {
  const scanned = scannedTextOf(text);
  switch (scanned.kind) {
    case 'code':
    case 'otherLink':
      return false;
    case 'instantPayment':
      void redirect(scanned.redirection, () => messenger.showErrorSnackbar());
      return true;
    case 'miniService': {
      const openService = () => navigate('/LoadingServiceByQRCodePage', text);
      if (scanned.redirection) void redirect(scanned.redirection, openService);
      else openService();
      return true;
    }
    default: {
      const page = argumentsOfMoneyLink(scanned, session.msisdn);
      navigateByName(page.routeName ?? '', page);
      return true;
    }
  }
}

/** Opens the page of the app that the server names for a partner's code or link; `otherwise` when it names none. */
async function redirect(request: Record<string, string>, otherwise: () => void): Promise<void> {
  const answer = await messenger.cover(getInternalRedirection(request), 'callsOff');
  if (!answer) return;
  if (answer.isErr()) return messenger.showErrorSnackbar(messageOf(answer.error));
  const { redirectionType, destinationModel } = answer.value;
  if (redirectionType === 'NATIVE' && destinationModel)
    openDestination(destinationModel, { amountDefault: destinationModel.amountDefault });
  else otherwise();
}
