import { getDestinationFromDeepLink } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session, type Tap } from '@/api/session';
import { grantedAccess, isGuest } from '@/app-state/access';
import { soon } from '@/core/soon';
import { messenger } from '@/design/feedback/messenger';
import type { JsonMap } from '@/entities/codecs';
import type { AccessTo } from '@/entities/destination';
import { afterSecretCode, openDestination, openPage } from '../destinations';
import { navigate } from '../navigate';
import { askForRefusal, needOf } from '../page-access';
import { popToRoot } from '../router/router';
import { hold } from './held';
import { isTracking, keepForCustomer } from './links';
import { linkedPageOf } from './page-links';
import { scannedTextOf } from './scanned-links';
import { openScanned, pathOfScanned } from './scanned-text';

const queryOf = (link: string) => new URLSearchParams(/\?([^#]*)/.exec(link)?.[1]);

/** Goes where a link from outside leads, over the dashboard. Whatever else it is, the customer stays at home. */
export function followLink(link: string, { isHeld = true } = {}): Promise<void> {
  messenger.callOff();
  const tap = isHeld ? { link } : undefined;
  return hold(tap, () => openLinked(link, tap));
}

/** False where it leads nowhere, or not this customer. */
async function openLinked(link: string, tap?: Tap): Promise<boolean> {
  const query = queryOf(link);
  if (query.has('routeName')) {
    const page = linkedPageOf(query, session.msisdn);
    if (!page || !(await hasAccess(needOf(page.routeName), link))) return false;
    popToRoot();
    openPage(page);
    return true;
  }
  const scanned = scannedTextOf(link);
  if (scanned.kind !== 'otherLink' && scanned.kind !== 'code') {
    if (!(await hasAccess(needOf(pathOfScanned(scanned)), link))) return false;
    popToRoot();
    return openScanned(scanned);
  }
  const id = shortLinkIn(query);
  return !!id && /^[\w-][\w.-]*$/.test(id) && followShortLink(link, id, tap);
}

/** A short link's parameter may have any name. What others have added mostly comes after it. */
const shortLinkIn = (query: URLSearchParams) =>
  query.get('link') ?? [...query].find(([name]) => !isTracking(name))?.[1];

/** Opens what a link inside the app names, over the page that it stands on. */
export async function openPageLink(link: string): Promise<void> {
  const page = linkedPageOf(queryOf(link), session.msisdn);
  if (page && (await hasAccess(needOf(page.routeName)))) openPage(page);
}

/** So long (ms) a keypad waits for the word on the wallet: nobody else can give the code of one. */
const TIME_BEFORE_KEYPAD = 10_000;

const TAGS: Record<string, AccessTo> = { BRIVON_MONEY: 'WALLET', MYLINE: 'LINE' };

/** The server knows where a short link leads. */
async function followShortLink(link: string, id: string, tap?: Tap): Promise<boolean> {
  const wasGuest = isGuest();
  const answer = await messenger.cover(getDestinationFromDeepLink(id), 'callsOff');
  // A customer whose session has ended is told so anyway.
  if (!answer || isGuest() !== wasGuest) return false;
  if (answer.isErr()) {
    if (wasGuest && answer.error.kind === 'unAuthenticated') askToSignIn('', link);
    else messenger.showErrorSnackbar(messageOf(answer.error));
    return false;
  }
  const { tag = '', jsonData } = answer.value;
  const destination = jsonData?.destinationModel;
  if (!destination) return false;

  // The tag says what the page belongs to, which others may buy there too.
  const need = needOf(destination.routeName) ?? TAGS[tag];
  const asksForCode = tag === 'BRIVON_MONEY' && destination.pinPad?.isWallet;
  if (!(await hasAccess(need, link, asksForCode ? TIME_BEFORE_KEYPAD : undefined))) return false;
  const body = { ...destination.body };
  if ('msisdn' in body && 'otherMsisdn' in body) body.msisdn = body.otherMsisdn = session.msisdn;
  const open = (secretCode: JsonMap) =>
    hold(tap, () => {
      popToRoot();
      openDestination({ ...destination, body: { ...body, ...secretCode } });
    });
  // The link is the same for everybody: whether this customer has a wallet was asked above, and not denied.
  const pinPad = { ...destination.pinPad, ...(need === 'WALLET' && { accessWallet: true }) };
  if (tag === 'BRIVON_MONEY') afterSecretCode({ ...destination, pinPad }, open);
  else open({});
  return true;
}

/** Whoever goes to sign in still gets to what the link leads to. */
const askToSignIn = (accessTo: AccessTo, link?: string) =>
  navigate(
    '/AccessModeBottomSheetPagePath',
    { mode: 'GUEST', accessTo },
    () => link && keepForCustomer(link),
  );

/**
 * Whether the customer has what a page needs. When not, a sheet says why. The page doesn't wait long for that, unless
 * told: its own buttons ask again for what they need.
 */
async function hasAccess(need: AccessTo | undefined, link?: string, patience?: number): Promise<boolean> {
  if (need === undefined) return true;
  if (isGuest()) {
    askToSignIn(need, link);
    return false;
  }
  if (need === '') return true;
  const isKnown = need === 'WALLET' ? grantedAccess.walletUnlocked : grantedAccess.lineAccessGranted;
  const question = askForRefusal[need]();
  if (isKnown) return true;
  const inTime = soon(question, patience).then((answer) => ({ refusal: answer?.unwrapOr(undefined) }));
  const asked = await messenger.cover(inTime, 'callsOff');
  if (!asked || isGuest()) return false;
  if (asked.refusal) navigate('/AccessModeBottomSheetPagePath', asked.refusal);
  return !asked.refusal;
}
