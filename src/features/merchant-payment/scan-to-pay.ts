import * as z from 'zod/mini';
import { isNetworkFailure } from '@/api/error-messages';
import { post } from '@/api/post';
import { session } from '@/api/session';
import { msisdnOf } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { showFailure } from '@/engine/submission';
import { type JsonMap, opt, text } from '@/entities/codecs';
import { openPage } from '@/navigation/destinations';
import { scannedTextOf } from '@/navigation/links/scanned-links';
import { openScannedText } from '@/navigation/links/scanned-text';

/** The customer behind a payment code. */
export const InfoQrCodeEntity = z.object({
  code: opt(text),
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
export const codeProper = (text: string): string => text.split('|')[0] ?? '';

/** Codes begin with the country that they were made in. */
const COUNTRIES: Record<string, string> = { VUX: 'CI', QVX: 'CM' };

/**
 * Lets the customer pay whoever a payment code belongs to. False when the server knows nobody by it; without an
 * answer that isn't certain, and the customer has to scan again.
 */
export async function payOwnerOf(code: string): Promise<boolean> {
  const answer = await messenger.cover(resolveUserByQrCode(codeProper(code)), 'callsOff');
  if (!answer) return true;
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

/** Asks in a sheet over the scanner how much whoever was scanned shall get. */
export async function payScanned(text: string): Promise<void> {
  const scanned = scannedTextOf(text);
  if (scanned.kind === 'merchantPayment' && scanned.number) payMerchant(scanned.number, scanned.amount);
  else if (scanned.kind === 'transfer' && scanned.number) payPerson(scanned.number, scanned);
  else if (scanned.kind !== 'code' && scanned.kind !== 'otherLink') openScannedText(text);
  else if (scanned.kind === 'otherLink') payMerchant(scanned.merchantCode);
  else if (!(await payOwnerOf(text))) payMerchant(codeProper(scanned.merchantCode));
}

/** Puts a scanned merchant into a field, and follows other links to where they lead. */
export function fillInScanned(text: string, fillIn: (merchantCode: string) => void): void {
  const scanned = scannedTextOf(text);
  if (scanned.kind === 'merchantPayment' && scanned.number) fillIn(scanned.number);
  if (!openScannedText(text) && 'merchantCode' in scanned) fillIn(scanned.merchantCode);
}
