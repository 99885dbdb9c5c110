import * as z from 'zod/mini';
import { isNetworkFailure } from '@/api/error-messages';
import { post } from '@/api/post';
import { session } from '@/api/session';
import { msisdnOf } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { showFailure } from '@/engine/submission';
import { type JsonMap, opt, text, vital } from '@/entities/codecs';
import { openPage } from '@/navigation/destinations';
import { type Scanned, scannedTextOf } from '@/navigation/links/scanned-links';
import { openScanned } from '@/navigation/links/scanned-text';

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

/** `receiver` is a number with its dial code. */
const payPerson = (receiver: string, { username, amount }: { username?: string; amount?: string }) =>
  askAmount(
    'TRANSFER_MONEY_SCAN_ENTER_AMOUNT',
    { msisdn: session.msisdn, otherMsisdn: receiver, username, type: 'BM' },
    amount,
  );

/** What follows a bar is no part of a code. */
const codeProper = (text: string): string => text.split('|')[0] ?? '';

/** Codes begin with the country that they were made in. */
const COUNTRIES: Record<string, string> = { VUX: 'CI', QVX: 'CM' };

/**
 * Lets the customer pay whoever a payment code belongs to. False when the server knows nobody by it; without an
 * answer that isn't certain, and the customer has to scan again.
 */
async function payOwnerOf(code: string): Promise<boolean> {
  const { token } = session;
  const answer = await messenger.cover(resolveUserByQrCode(codeProper(code)), 'callsOff');
  // A customer whose session has ended meanwhile is at the welcome page by now.
  if (!answer || session.token !== token) return true;
  if (answer.isErr() && isNetworkFailure(answer.error)) {
    showFailure(answer.error);
    return true;
  }
  const owner = answer.unwrapOr<InfoQrCodeEntity>({});
  if (isBlank(owner.msisdn)) return false;
  const isoCode = COUNTRIES[owner.code?.split('_')[0] ?? ''] ?? (settings.country || 'CI');
  payPerson(await msisdnOf({ phoneNumber: owner.msisdn, isoCode }), { username: owner.userName });
  return true;
}

/** What a scanning page does with each kind of text. */
type OnScan = { [Kind in Scanned['kind']]: (scanned: Scanned & { kind: Kind }) => unknown };

const follow = (onScan: OnScan) => async (text: string) => {
  const scanned = scannedTextOf(text);
  await (onScan[scanned.kind] as (scanned: Scanned) => unknown)(scanned);
};

const onEveryPage = {
  instantPayment: openScanned,
  miniService: openScanned,
  topUp: openScanned,
  otherCountry: openScanned,
};

/** The merchant that an unknown text names. */
const merchantIn = (text: string): string => /agentCode=(\d+)/.exec(text)?.[1] ?? text;

/** Asks in a sheet over the scanner how much whoever was scanned shall get. */
export const payScanned = follow({
  ...onEveryPage,
  merchantPayment: (link) => (link.number ? payMerchant(link.number, link.amount) : openScanned(link)),
  transfer: (link) => (link.number ? payPerson(link.number, link) : openScanned(link)),
  otherLink: ({ text }) => payMerchant(merchantIn(text)),
  code: async ({ text }) => (await payOwnerOf(text)) || payMerchant(codeProper(merchantIn(text))),
});

type FillIn = (merchantCode: string) => void;

const inField = (fillIn: FillIn): Omit<OnScan, 'otherLink' | 'code'> => ({
  ...onEveryPage,
  merchantPayment: (link) => {
    if (link.number) fillIn(link.number);
    openScanned(link);
  },
  transfer: openScanned,
});

/** Puts a scanned merchant into a field, where an unknown text is judged as if it were typed. */
export const fillInScanned = (fillIn: FillIn) =>
  follow({
    ...inField(fillIn),
    otherLink: ({ text }) => fillIn(text),
    code: ({ text }) => fillIn(text),
  });

/** Puts a scanned merchant into a field, and asks in a sheet how much the owner of a personal code shall get. */
export const fillInMerchantOrPay = (fillIn: FillIn) =>
  follow({
    ...inField(fillIn),
    otherLink: ({ text }) => fillIn(merchantIn(text)),
    code: async ({ text }) => (await payOwnerOf(text)) || fillIn(codeProper(merchantIn(text))),
  });
