import { getInternalRedirection } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { msisdnOf, type PhoneNumberValue, plainMsisdnOf } from '@/core/phone-numbers';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { openDestination } from '../destinations';
import { navigate, navigateByName } from '../navigate';
import { argumentsOfMoneyLink, type MoneyLink, type Scanned } from './scanned-links';

type Known = Exclude<Scanned, { kind: 'code' | 'otherLink' }>;

const SERVICE = '/LoadingServiceByQRCodePage';

/** The page that carries it out; none for another country's, of which the customer is only told. */
export function pathOfScanned(scanned: Known): string | undefined {
  if (scanned.kind === 'otherCountry') return undefined;
  const isService = scanned.kind === 'miniService' || scanned.kind === 'instantPayment';
  return isService ? SERVICE : argumentsOfMoneyLink(scanned, '').routeName;
}

/** Opens the money operation or the partner's service that a scanned or received text stands for. False if it can't. */
export async function openScanned(scanned: Known): Promise<boolean> {
  switch (scanned.kind) {
    case 'otherCountry':
      messenger.showErrorSnackbar(S.error_code_of_other_country);
      return false;
    case 'instantPayment':
      return redirect(scanned.redirection, () => messenger.showErrorSnackbar());
    case 'miniService': {
      const openService = () => navigate(SERVICE, scanned.text);
      if (scanned.redirection) return redirect(scanned.redirection, openService);
      openService();
      return true;
    }
    default:
      return openMoneyLink(scanned);
  }
}

/**
 * A linked or scanned number as the server names it. For a few the customer waits until the numbering plans have come.
 * Nothing if they can't, or if the customer hasn't waited.
 */
export async function linkedMsisdnOf(given: PhoneNumberValue): Promise<string | undefined> {
  const atOnce = plainMsisdnOf(given);
  if (atOnce) return atOnce;
  try {
    return await messenger.cover(msisdnOf(given), 'callsOff');
  } catch {
    messenger.showErrorSnackbar(S.noInternetException);
  }
}

async function openMoneyLink(link: MoneyLink): Promise<boolean> {
  let { number } = link;
  // Unlike the pages for money, those for credit take a number as it is.
  if (link.kind === 'topUp' && number && number !== 'me') {
    number = await linkedMsisdnOf({ phoneNumber: number });
    if (!number) return false;
  }
  const page = argumentsOfMoneyLink({ ...link, number }, session.msisdn);
  return navigateByName(page.routeName ?? '', page);
}

/** Opens the page of the app that the server names for a partner's code or link; `otherwise` when it names none. */
async function redirect(request: Record<string, string>, otherwise: () => void): Promise<boolean> {
  const answer = await messenger.cover(getInternalRedirection(request), 'callsOff');
  if (answer?.isErr()) messenger.showErrorSnackbar(messageOf(answer.error));
  if (!answer?.isOk()) return false;
  const { redirectionType, destinationModel } = answer.value;
  if (redirectionType === 'NATIVE' && destinationModel)
    openDestination(destinationModel, { amountDefault: destinationModel.amountDefault });
  else otherwise();
  return true;
}
