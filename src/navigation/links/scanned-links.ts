import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import {
  merchantPaymentDeepLink,
  merchantPaymentDeepLinkWithoutParams,
  topUpDeepLink,
  topUpMeDeepLink,
  topUpMeWithAmountDeepLink,
  topUpOtherMsisdnDeepLink,
  transferMoneyDeepLink,
  transferQrCode,
} from './link-arguments';

export interface MiniServiceLink {
  kind: 'miniService';
  reference: string;
  /** Only for partners that the server redirects itself: what to ask it. */
  redirection?: Record<string, string>;
}

/** A money operation. `number` is the recipient, the merchant or the line to top up, "me" for the own one. */
export interface MoneyLink {
  kind: 'merchantPayment' | 'topUp' | 'transfer';
  number?: string;
  amount?: string;
}

/** A code of the interoperable instant payments: the server knows whom it pays. */
export interface InstantPaymentCode {
  kind: 'instantPayment';
  redirection: Record<string, string>;
}

/** Nothing that the app knows by itself. The server may know a person by a code, but not by a link. */
export interface OtherText {
  kind: 'code' | 'otherLink';
  /** The merchant it stands for, if nobody else. */
  merchantCode: string;
}

/** Reads no host with `URL`: older browsers find none in addresses of schemes that they don't know. */
const ADDRESS = /^(?:[^:/?#]+:)?(?:\/\/(?:[^/?#@]*@)?([^/?#:]*)(?::\d*)?)?([^?#]*)(?:\?([^#]*))?/;

const MONEY_PATHS = { merchantPayment: 'merchantPayment', topUp: 'topup', transfer: 'transfer' } as const;

const INSTANT_PAYMENTS = 'int.bceao.pi';

/** What a scanned text asks for. */
export function scannedTextOf(text: string): MiniServiceLink | MoneyLink | InstantPaymentCode | OtherText {
  const isLink = /^[a-z][a-z\d+.-]*:\/\/[^/?#]/i.test(text);
  if (!isLink && text.includes(INSTANT_PAYMENTS))
    return { kind: 'instantPayment', redirection: { qrCode: text, type: 'PI' } };
  return (
    scannedLinkOf(text) ?? {
      kind: isLink ? 'otherLink' : 'code',
      merchantCode: extractAgentCode(text.trim()),
    }
  );
}

/** What a received link asks for, when it is one that the app knows. */
export function scannedLinkOf(text: string): MiniServiceLink | MoneyLink | undefined {
  const [, host = '', path = '', search] = ADDRESS.exec(text) ?? [];
  const segments = path.split('/').filter(Boolean);
  const query = new URLSearchParams(search);

  let reference: string | undefined;
  if (text.includes('bmk://')) reference = host.toLowerCase();
  else if (text.includes('vororerozo/qrcode')) reference = segments[segments.indexOf('qrcode') + 1];
  if (!isBlank(reference)) {
    const type = settings.namedMiniServices.find((name) => reference.includes(name.toLowerCase()));
    const redirection = type && { ...Object.fromEntries(query), qrCode: text, type: type.toUpperCase() };
    return { kind: 'miniService', reference, ...(redirection && { redirection }) };
  }

  const amountIn = (name: string) => /^\d+(?:[.,]\d+)?$/.exec(query.get(name) ?? '')?.[0];
  const merchant = query.get('agentCode');
  const isMoneyApp =
    text.includes('dazivezododidivera://') && host.toLowerCase() === settings.tenantId.toLowerCase();
  if (isMoneyApp && merchant !== null) {
    const amount = amountIn('amount');
    if (text.includes('merchantPayment') && query.has('amount'))
      return { kind: 'merchantPayment', number: merchant, ...(amount && { amount }) };
    if (text.includes('openMerchantPayment')) return { kind: 'merchantPayment', number: merchant };
  }

  for (const kind of ['merchantPayment', 'topUp', 'transfer'] as const) {
    const name = MONEY_PATHS[kind];
    if (segments.at(-1) === name) return { kind };
    const number = new RegExp(`/${name}/(\\d+${kind === 'topUp' ? '|me\\b' : ''})`).exec(text)?.[1];
    const amount = isOurs(query.get('amount[currency]')) ? amountIn('amount[value]') : undefined;
    if (number) return { kind, number, ...(amount && { amount }) };
  }
}

/** Without a list of its names, any currency is taken for the wallet's. */
const isOurs = (currency: string | null) =>
  currency !== null &&
  (!settings.currencyNames.length || settings.currencyNames.includes(currency.toUpperCase()));

/** The page that carries out a money link for the signed-in customer. */
export function argumentsOfMoneyLink(
  { kind, number, amount }: MoneyLink,
  msisdn: string,
): ArgumentsDataScreen {
  if (kind === 'merchantPayment')
    return number ? merchantPaymentDeepLink(number, amount) : merchantPaymentDeepLinkWithoutParams();
  if (kind === 'transfer')
    return number ? transferQrCode(msisdn, number, amount ?? '') : transferMoneyDeepLink(msisdn);
  if (!number) return topUpDeepLink(msisdn);
  if (number !== 'me') return topUpOtherMsisdnDeepLink(msisdn, number, amount ?? '');
  return amount ? topUpMeWithAmountDeepLink(msisdn, amount) : topUpMeDeepLink(msisdn);
}

/** The merchant in a scanned text that is none of the app's links; the text itself when it names none. */
export function extractAgentCode(text: string): string {
  const code = /agentCode=(\d+)/.exec(text)?.[1];
  if (code) return code;
  const number = /\/transfer\/(\d+)/.exec(text)?.[1];
  // Without the dial code, where there is one.
  return number ? number.slice(3) || number : text;
}
