import { getInternalRedirection } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { openDestination } from '../destinations';
import { navigate, navigateByName } from '../navigate';
import { argumentsOfMoneyLink, type Scanned } from './scanned-links';

/** Opens the money operation or the partner's service that a scanned or received text stands for. */
export function openScanned(scanned: Exclude<Scanned, { kind: 'code' | 'otherLink' }>): void {
  switch (scanned.kind) {
    case 'otherCountry':
      messenger.showErrorSnackbar(S.error_code_of_other_country);
      break;
    case 'instantPayment':
      void redirect(scanned.redirection, () => messenger.showErrorSnackbar());
      break;
    case 'miniService': {
      const openService = () => navigate('/LoadingServiceByQRCodePage', scanned.text);
      if (scanned.redirection) void redirect(scanned.redirection, openService);
      else openService();
      break;
    }
    default: {
      const page = argumentsOfMoneyLink(scanned, session.msisdn);
      navigateByName(page.routeName ?? '', page);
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
