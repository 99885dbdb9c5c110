import { ok } from 'neverthrow';
import { onWalletVerified } from '@/api/access';
import { generateExternSpecificTokenPost } from '@/api/actions';
import { messageOf } from '@/api/error-messages';
import { grantedAccess } from '@/app-state/access';
import { secretCode } from '@/app-state/secret-code';
import { track } from '@/core/analytics';
import type { Outcome } from '@/core/failures';
import { formattedPath, isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import type { JsonMap } from '@/entities/codecs';
import type {
  AccessMode,
  AccessTo,
  ActionScreen,
  BottomSheetHeight,
  DestinationModel,
  PinPad,
} from '@/entities/destination';
import { type ArgumentsDataScreen, argumentsOf } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { navigate, navigateByName } from './navigate';
import type { Refusal } from './page-access';
import { refreshPage, showTabInside } from './refresh';
import { changeTabIndex, openTab } from './router/dashboard-tabs';
import { popToRoot } from './router/router';
import { Signal } from './signals';

/**
 * Goes where the server says that a tap leads: to a page, a sheet, a web page or a tab of the dashboard, once the
 * customer has the access and the partner's token that it asks for. `more` adds to what the page is opened with.
 */
export function openDestination(destination: DestinationModel, more: ArgumentsDataScreen = {}): void {
  track(destination.track?.eventName ?? '', destination.track?.properties);
  openQuietly(destination, more);
}

/** The same for whoever has told the collector of the tap. */
export function openQuietly(destination: DestinationModel, more: ArgumentsDataScreen = {}): void {
  if (leadsToTab(destination)) openPage(destination);
  else afterAccess(destination.accessMode, () => openWithToken(destination, more));
}

const leadsToTab = ({ routeName = '', index }: ArgumentsDataScreen) =>
  formattedPath(routeName) === '/DashboardPage' && index !== undefined;

/** Opens the page that its arguments name, or goes back to the dashboard's tab that they name. */
export function openPage(data: ArgumentsDataScreen, sheetHeight?: BottomSheetHeight): void {
  const { routeName = '', index, screenName, subIndex } = data;
  if (index !== undefined && leadsToTab(data)) {
    popToRoot();
    // What a customer was writing below a late result is shown again before home.
    if (index) openTab(index);
    else changeTabIndex(index);
    if (screenName) showTabInside(screenName, subIndex);
  } else if (!navigateByName(routeName, withNamedRequest(data), { sheetHeight }) && !isBlank(routeName)) {
    // The server knows pages that came later than this version.
    messenger.showErrorSnackbar(S.label_newer_version);
  }
}

/** A page is asked for by the name in its request, which the server may say beside it alone. */
const withNamedRequest = ({ screenName, body, ...data }: ArgumentsDataScreen): ArgumentsDataScreen => ({
  ...data,
  screenName,
  body: body && screenName && !body.screenName ? { ...body, screenName } : body,
});

/** What one page learns of the wallet holds for all, also for those that were written before. */
onWalletVerified(({ verify, blocked }) => {
  const { walletAccessGranted, walletUnlocked } = grantedAccess;
  grantedAccess.walletAccessGranted = verify === true;
  grantedAccess.walletUnlocked = verify === true && !blocked;
  const wasOpen = walletAccessGranted && walletUnlocked;
  if (grantedAccess.walletUnlocked && !wasOpen) refreshPage(Signal.walletFound);
});

const isGranted = ({ accessTo, mode }: Partial<AccessMode>) =>
  (accessTo === 'WALLET' &&
    (mode === 'BLOCKED' ? grantedAccess.walletUnlocked : grantedAccess.walletAccessGranted)) ||
  (accessTo === 'LINE' && grantedAccess.lineAccessGranted);

/** Goes on at once, or when the access sheet has let the customer through. */
function afterAccess(rule: AccessMode | undefined, proceed: () => void): void {
  if (!rule || rule.enable || isGranted(rule)) proceed();
  else askForAccess(rule, proceed);
}

const askForAccess = (rule: Refusal, proceed: () => void) =>
  navigate('/AccessModeBottomSheetPagePath', rule, (granted) => granted && proceed());

async function openWithToken(destination: DestinationModel, more: ArgumentsDataScreen): Promise<void> {
  const { withAuth, action, typeDestination, bottomSheetHeight } = destination;
  const data = { ...argumentsOf(destination), ...more };
  if (withAuth) {
    data.specificToken = await partnerToken(action);
    if (!data.specificToken) return;
  }
  openPage(data, typeDestination === 'bottomSheet' ? bottomSheetHeight : undefined);
}

const askForToken = async (path?: string): Promise<Outcome<JsonMap>> =>
  path ? generateExternSpecificTokenPost({ path }) : ok({});

/** What the partner's page knows the customer by; nothing, and a word to the customer, when it can't be had. */
async function partnerToken(action: ActionScreen | undefined): Promise<string | undefined> {
  const answer = await messenger.cover(askForToken(action?.path), 'callsOff');
  const token = answer?.isOk() && answer.value.access_token;
  if (typeof token === 'string') return token;
  if (answer) messenger.showErrorSnackbar(answer.isErr() ? messageOf(answer.error) : undefined);
}

/** What a money operation adds to its request: the encoded secret code, or nothing where none is needed. */
type Proceed = (secretCode: JsonMap) => void;

/** Lets a money operation go on when the customer may use the wallet and has given the secret code it asks for. */
export function gateMoneyAction(destination: DestinationModel | undefined, proceed: Proceed): void {
  if (destination) askForGrant(destination.accessMode, 'WALLET', () => afterSecretCode(destination, proceed));
}

/** The same for a page of the wallet, which like any page refuses only those whom the server's own rule refuses. */
export const gateMoneyPage = (destination: DestinationModel, proceed: Proceed): void =>
  afterAccess(destination.accessMode, () => afterSecretCode(destination, proceed));

/** The same for what belongs to the line, which no secret code guards. */
export const gateLineAction = (destination: DestinationModel | undefined, proceed: Proceed): void =>
  askForGrant(destination?.accessMode, 'LINE', () => proceed({}));

/** Unlike a page, an action is open only to customers of whom the server or the access sheet says so. */
function askForGrant(rule: AccessMode | undefined, accessTo: AccessTo, proceed: () => void): void {
  const asked = { ...rule, accessTo: rule?.accessTo || accessTo };
  if (rule?.enable || (asked.accessTo === accessTo && isGranted(asked))) proceed();
  else askForAccess(asked, proceed);
}

/** Where the server couldn't tell when it wrote the destination, the access sheet has found out since. */
const hasWallet = ({ accessWallet }: PinPad) => accessWallet || grantedAccess.walletAccessGranted;

export const isBlocked = ({ blocked }: PinPad) => blocked && !grantedAccess.walletUnlocked;

/** The code that the operation can be sent with at once; nothing when the customer must be asked first. */
export function codeAtHand({ pinPad }: DestinationModel): JsonMap | undefined {
  if (!pinPad?.isWallet) return {};
  const isUsable = pinPad.pinPadMode === 'READ' && hasWallet(pinPad) && !isBlocked(pinPad);
  return isUsable ? secretCode.current() : undefined;
}

/** Goes on with what is paid from the wallet once the customer has one that works, and at once with all else. */
export function afterWallet({ pinPad, accessMode }: DestinationModel, proceed: () => void): void {
  if (!pinPad?.isWallet || (hasWallet(pinPad) && !isBlocked(pinPad))) {
    proceed();
  } else {
    const { apiFailed, message, enableSelfSubscription } = accessMode ?? {};
    const mode = hasWallet(pinPad) ? 'BLOCKED' : 'HAS_NO_WALLET';
    askForAccess({ mode, accessTo: 'WALLET', apiFailed, message, enableSelfSubscription }, proceed);
  }
}

export const afterSecretCode = (destination: DestinationModel, proceed: Proceed): void =>
  afterWallet(destination, () => {
    const code = codeAtHand(destination);
    if (code) return proceed(code);
    navigate('/PinPadPagePath', destination.pinPad ?? {}, (typed) => {
      if (Object.keys(typed).length) proceed(typed);
    });
  });
