import * as z from 'zod/mini';
import { isNetworkFailure } from '@/api/error-messages';
import { post } from '@/api/post';
import { session } from '@/api/session';
import { quietly } from '@/core/http-client';
import type { PhoneNumberValue } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { showFailure } from '@/engine/submission';
import { type JsonMap, opt, text, vital } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { receiveLink } from '@/navigation/links/links';
import { appLinkOf, type Scanned, scannedTextOf } from '@/navigation/links/scanned-links';
import { linkedMsisdnOf, openScanned } from '@/navigation/links/scanned-text';
import { popToRoot } from '@/navigation/navigate';
import { pagesOnTop } from '@/navigation/router/router';
import { isMerchantCode, isPlainMerchantCode } from './merchant-code';

/** The customer behind a payment code. */
export const InfoQrCodeEntity = z.object({
  /** Says whose country the number is one of. */
  code: vital(text),
  msisdn: opt(text),
  expiryAt: opt(text),
  userName: opt(text),
  type: opt(text),
  state: opt(text),
  id: opt(text),
});
export type InfoQrCodeEntity = z.output<typeof InfoQrCodeEntity>;

const resolveUserByQrCode = (code: string) => post(InfoQrCodeEntity, '/resolve-user-by-qrcode', { code });

const askAmount = (screenName: string, body: JsonMap, amountDefault: string | undefined) =>
  openPage(
    {
      screenName,
      entityType: 'SCREEN',
      routeName: 'BasicBottomSheetRouterPath',
      amountDefault,
      typeDestination: 'bottomSheet',
      typeScreen: 'inApp',
      body: { screenName, ...body },
    },
    'medium',
  );

const payMerchant = (merchantCode: string, amount?: string): void =>
  askAmount('PAY_MERCHANT_SCAN_ENTER_AMOUNT', { merchantCode }, amount);

async function payPerson(
  receiver: PhoneNumberValue,
  { username, amount }: { username?: string; amount?: string },
) {
  const otherMsisdn = await linkedMsisdnOf(receiver);
  if (!otherMsisdn) return;
  const body = { msisdn: session.msisdn, otherMsisdn, username, type: 'BM' };
  askAmount('TRANSFER_MONEY_SCAN_ENTER_AMOUNT', body, amount);
}

/** What follows a bar is no part of a code. */
const codeProper = (text: string): string => text.split('|')[0] ?? '';

/** Codes begin with the country that they were made in. */
const COUNTRIES: Record<string, string> = { VUX: 'CI', QVX: 'CM' };

/** Only a person's code says when it ends. */
const isPersonal = (text: string): boolean => /\|\d{4}-\d\d-\d\d/.test(text);

/** The merchant that an unknown text names. */
const merchantIn = (text: string): string =>
  new URLSearchParams(/agentCode=[^#]*/.exec(text)?.[0]).get('agentCode') || text;

/** What may be a merchant's code is no more than what people type. */
function merchantCodeIn(text: string): string | undefined {
  const merchant = merchantIn(codeProper(text));
  return !isPersonal(text) && isMerchantCode(merchant) ? merchant : undefined;
}

function payOwner({ code, msisdn, userName }: InfoQrCodeEntity) {
  const isoCode = COUNTRIES[code?.split('_')[0] ?? ''] ?? (settings.country || 'CI');
  return payPerson({ phoneNumber: msisdn, isoCode }, { username: userName });
}

/** Lets the customer pay whoever a code belongs to. */
async function payOwnerOf(text: string): Promise<void> {
  const merchant = merchantCodeIn(text);
  if (merchant && isPlainMerchantCode(merchant)) return payMerchant(merchant);
  const { token } = session;
  const answer = await messenger.cover(resolveUserByQrCode(codeProper(text)), 'callsOff');
  // A customer whose session has ended meanwhile is at the welcome page by now.
  if (!answer || session.token !== token) return;
  const owner = answer.unwrapOr<InfoQrCodeEntity>({});
  if (!isBlank(owner.msisdn)) return payOwner(owner);
  // An answer without a person is no failure. One over a merchant's code says nothing of the merchant.
  const failure = answer.isErr() && answer.error.type === 'remote' ? answer.error : undefined;
  const isBroken = failure !== undefined && failure.fate !== 'refused';
  if (isBroken && (isNetworkFailure(failure) || !merchant)) showFailure(failure);
  else if (isPersonal(text)) messenger.showErrorSnackbar(S.error_code_no_longer_valid);
  else payMerchant(merchantIn(codeProper(text)));
}

type FillIn = (merchantCode: string) => void;

/** The same beside a field, where a merchant's code stands at once. Should it be a person's, that is told meanwhile. */
async function fillInOrPayOwnerOf(text: string, fillIn: FillIn): Promise<void> {
  const merchant = merchantCodeIn(text);
  if (!merchant) return payOwnerOf(text);
  fillIn(merchant);
  if (isPlainMerchantCode(merchant)) return;
  const isIdle = watchCustomer();
  const answer = await quietly(() => resolveUserByQrCode(codeProper(text)));
  const owner = answer.unwrapOr<InfoQrCodeEntity>({});
  if (isBlank(owner.msisdn) || !isIdle()) return;
  fillIn('');
  await payOwner(owner);
}

/** Whether the customer has done nothing since: what comes late must not get in their way. */
function watchCustomer(): () => boolean {
  const pages = String(pagesOnTop());
  const touch = new AbortController();
  for (const type of ['pointerdown', 'click', 'input'])
    addEventListener(type, () => touch.abort(), { capture: true, signal: touch.signal });
  return () => !touch.signal.aborted && String(pagesOnTop()) === pages;
}

/** What a scanning page does with each kind of text. */
type OnScan = { [Kind in Scanned['kind']]: (scanned: Scanned & { kind: Kind }) => unknown };

type OnPage = Pick<OnScan, 'merchantPayment' | 'transfer' | 'code'> & { onMerchant: FillIn };

const follow = ({ onMerchant, ...onPage }: OnPage) => {
  const onEach: OnScan = {
    instantPayment: openScanned,
    miniService: openScanned,
    topUp: openScanned,
    otherCountry: openScanned,
    otherLink: ({ text }) => {
      const link = appLinkOf(text);
      if (!link) return onMerchant(merchantIn(text));
      popToRoot();
      receiveLink(link);
    },
    ...onPage,
  };
  return async (text: string) => {
    const scanned = scannedTextOf(text);
    await (onEach[scanned.kind] as (scanned: Scanned) => unknown)(scanned);
  };
};

/** Asks in a sheet over the scanner how much whoever was scanned shall get. */
export const payScanned = follow({
  merchantPayment: (link) => (link.number ? payMerchant(link.number, link.amount) : openScanned(link)),
  transfer: (link) => (link.number ? payPerson({ phoneNumber: link.number }, link) : openScanned(link)),
  code: ({ text }) => payOwnerOf(text),
  onMerchant: payMerchant,
});

/** Puts a scanned merchant into a field. Whoever can't stand there is asked about as on the other pages. */
export const fillInMerchantOrPay = (fillIn: FillIn) =>
  follow({
    merchantPayment: (link) => {
      if (link.number) fillIn(link.number);
      openScanned(link);
    },
    transfer: openScanned,
    code: ({ text }) => fillInOrPayOwnerOf(text, fillIn),
    onMerchant: (code) => (isMerchantCode(code) ? fillIn : payMerchant)(code),
  });
