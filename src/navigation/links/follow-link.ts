import { hasLine, verifyWallet } from '@/api/access';
import { getDestinationFromDeepLink } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { isGuest } from '@/app-state/access';
import type { AppException, Outcome } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import type { JsonMap } from '@/entities/codecs';
import type { AccessMode, AccessTo } from '@/entities/destination';
import { afterSecretCode, openDestination, openPage } from '../destinations';
import { navigate } from '../navigate';
import { popToRoot } from '../router/router';
import { keepForCustomer } from './links';
import { linkedPageOf } from './page-links';
import { scannedTextOf } from './scanned-links';
import { openScanned } from './scanned-text';

const queryOf = (link: string) => new URLSearchParams(/\?([^#]*)/.exec(link)?.[1]);

/** Goes where a link from outside leads, over the dashboard. Whatever else it is, the customer stays at home. */
export async function followLink(link: string): Promise<void> {
  messenger.callOff();
  const query = queryOf(link);
  if (query.has('routeName')) return followPageLink(link, query);
  const scanned = scannedTextOf(link);
  if (scanned.kind !== 'otherLink' && scanned.kind !== 'code') {
    if (await hasAccess('WALLET', link)) {
      popToRoot();
      openScanned(scanned);
    }
    return;
  }
  const [id, ...others] = query.values();
  if (id && !others.length && /^[\w-][\w.-]*$/.test(id)) await followShortLink(link, id);
}

async function followPageLink(link: string, query: URLSearchParams): Promise<void> {
  const linked = linkedPageOf(query, session.msisdn);
  if (!linked) return;
  if (isGuest() && linked.guests !== undefined) return askToSignIn(linked.guests, link);
  if (linked.needs && !(await hasAccess(linked.needs, link))) return;
  popToRoot();
  openPage(linked.page);
}

/** Opens what a link inside the app names, over the page that it stands on. */
export function openPageLink(link: string): void {
  const linked = linkedPageOf(queryOf(link), session.msisdn);
  if (linked && isGuest() && linked.guests !== undefined) askToSignIn(linked.guests);
  else if (linked) openPage(linked.page);
}

/** The server knows where a short link leads. */
async function followShortLink(link: string, id: string): Promise<void> {
  const wasGuest = isGuest();
  const answer = await messenger.cover(getDestinationFromDeepLink(id), 'callsOff');
  if (!answer) return;
  if (answer.isErr()) {
    const isForCustomers = answer.error.kind === 'unAuthenticated';
    if (wasGuest) return isForCustomers ? askToSignIn('', link) : tell(answer.error);
    return fail(answer.error, link);
  }
  const { tag, jsonData } = answer.value;
  const destination = jsonData?.destinationModel;
  if (!destination) return;

  const access = tag === 'BRIVON_MONEY' ? 'WALLET' : tag === 'MYLINE' ? 'LINE' : undefined;
  if (access && !(await hasAccess(access, link))) return;
  const body = { ...destination.body };
  if ('msisdn' in body && 'otherMsisdn' in body) body.msisdn = body.otherMsisdn = session.msisdn;
  const open = (secretCode: JsonMap) => {
    popToRoot();
    openDestination({ ...destination, body: { ...body, ...secretCode } });
  };
  if (access === 'WALLET') afterSecretCode(destination, open);
  else open({});
}

const tell = (failure: AppException) => messenger.showErrorSnackbar(messageOf(failure));

/** A customer whose session turns out to have ended is told so anyway, and gets to the page after signing in again. */
const fail = (failure: AppException, link: string) => (isGuest() ? keepForCustomer(link) : tell(failure));

const explain = (rule: Partial<AccessMode>) => navigate('/AccessModeBottomSheetPagePath', rule);

/** After signing in, the customer still gets to what the link leads to. */
function askToSignIn(accessTo: AccessTo, link?: string): void {
  if (link) keepForCustomer(link);
  explain({ mode: 'GUEST', accessTo });
}

/** Whether the customer may use the wallet or the line. When not, a sheet says why. */
async function hasAccess(accessTo: 'WALLET' | 'LINE', link: string): Promise<boolean> {
  if (isGuest()) {
    askToSignIn(accessTo, link);
    return false;
  }
  const refusal = await messenger.cover(accessTo === 'WALLET' ? walletRefusal() : lineRefusal(), 'callsOff');
  if (!refusal) return false;
  if (refusal.isErr()) fail(refusal.error, link);
  else if (refusal.value) explain({ ...refusal.value, accessTo });
  return refusal.isOk() && !refusal.value;
}

type Refusal = Partial<AccessMode> | undefined;

const walletRefusal = async (): Promise<Outcome<Refusal>> =>
  (await verifyWallet()).map(({ verify, blocked, enableSelfSubscription }) => {
    if (!verify) return { mode: 'HAS_NO_WALLET', enableSelfSubscription };
    return blocked ? { mode: 'BLOCKED' } : undefined;
  });

const lineRefusal = async (): Promise<Outcome<Refusal>> =>
  (await hasLine()).map((has) => (has ? undefined : { mode: 'OTT' }));
