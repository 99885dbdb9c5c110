import * as z from 'zod/mini';
import { isNetworkFailure } from '@/api/error-messages';
import { post } from '@/api/post';
import { session } from '@/api/session';
import { msisdnOf, type PhoneNumberValue } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { showFailure } from '@/engine/submission';
import { type JsonMap, opt, text, vital } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { receiveLink } from '@/navigation/links/links';
import { appLinkOf, type Scanned, scannedTextOf } from '@/navigation/links/scanned-links';
import { openScanned } from '@/navigation/links/scanned-text';
import { popToRoot } from '@/navigation/navigate';
import { isMerchantCode } from './merchant-code';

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
  const otherMsisdn = await msisdnOf(receiver).catch(() => undefined);
  // The numbering plans are missing.
  if (!otherMsisdn) return messenger.showErrorSnackbar(S.noInternetException);
  const body = { msisdn: session.msisdn, otherMsisdn, username, type: 'BM' };
  askAmount('TRANSFER_MONEY_SCAN_ENTER_AMOUNT', body, amount);
}

/** What follows a bar is no part of a code. */
const codeProper = (text: string): string => text.split('|')[0] ?? '';

/** Codes begin with the country that they were made in. */
const COUNTRIES: Record<string, string> = { VUX: 'CI', QVX: 'CM' };

/** Only a person's code says when it ends. */
const isPersonal = (text: string): boolean => /\|\d{4}-\d\d-\d\d/.test(text);

type OnMerchant = (merchantCode: string) => void;

/** Lets the customer pay whoever a code belongs to. A merchant's is no more than what people type. */
async function payOwnerOf(text: string, onMerchant: OnMerchant): Promise<void> {
  const { token } = session;
  const code = codeProper(text);
  const answer = await messenger.cover(resolveUserByQrCode(code), 'callsOff');
  // A customer whose session has ended meanwhile is at the welcome page by now.
  if (!answer || session.token !== token) return;
  const owner = answer.unwrapOr<InfoQrCodeEntity>({});
  if (!isBlank(owner.msisdn)) {
    const isoCode = COUNTRIES[owner.code?.split('_')[0] ?? ''] ?? (settings.country || 'CI');
    return payPerson({ phoneNumber: owner.msisdn, isoCode }, { username: owner.userName });
  }
  const merchant = merchantIn(code);
  const isMerchant = !isPersonal(text) && isMerchantCode(merchant);
  // An answer without a person is no failure. One over a merchant's code says nothing of the merchant.
  const failure = answer.isErr() && answer.error.type === 'remote' ? answer.error : undefined;
  const isBroken = failure !== undefined && failure.fate !== 'refused';
  if (isBroken && (isNetworkFailure(failure) || !isMerchant)) showFailure(failure);
  else if (isPersonal(text)) messenger.showErrorSnackbar(S.error_code_no_longer_valid);
  else onMerchant(merchant);
}

/** What a scanning page does with each kind of text. */
type OnScan = { [Kind in Scanned['kind']]: (scanned: Scanned & { kind: Kind }) => unknown };

const follow = (onScan: Pick<OnScan, 'merchantPayment' | 'transfer'>, onMerchant: OnMerchant) => {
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
    code: ({ text }) => payOwnerOf(text, onMerchant),
    ...onScan,
  };
  return async (text: string) => {
    const scanned = scannedTextOf(text);
    await (onEach[scanned.kind] as (scanned: Scanned) => unknown)(scanned);
  };
};

/** The merchant that an unknown text names. */
const merchantIn = (text: string): string =>
  new URLSearchParams(/agentCode=[^#]*/.exec(text)?.[0]).get('agentCode') || text;

/** Asks in a sheet over the scanner how much whoever was scanned shall get. */
export const payScanned = follow(
  {
    merchantPayment: (link) => (link.number ? payMerchant(link.number, link.amount) : openScanned(link)),
    transfer: (link) => (link.number ? payPerson({ phoneNumber: link.number }, link) : openScanned(link)),
  },
  payMerchant,
);

/** Puts a scanned merchant into a field. Whoever can't stand there is asked about as on the other pages. */
export const fillInMerchantOrPay = (fillIn: (merchantCode: string) => void) =>
  follow(
    {
      merchantPayment: (link) => {
        if (link.number) fillIn(link.number);
        openScanned(link);
      },
      transfer: openScanned,
    },
    (code) => (isMerchantCode(code) ? fillIn : payMerchant)(code),
  );
