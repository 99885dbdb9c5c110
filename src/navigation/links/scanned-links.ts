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

interface MiniServiceLink {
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
interface InstantPaymentCode {
  kind: 'instantPayment';
  redirection: Record<string, string>;
}

export type Scanned = { text: string } & (
  | InstantPaymentCode
  | MiniServiceLink
  | MoneyLink
  /** Its merchants may have the same codes as ours. */
  | { kind: 'otherCountry' }
  /** Nothing that the app knows by itself. The server may know a person by a code, but not by a link. */
  | { kind: 'code' }
  | { kind: 'otherLink' }
);

/** Reads no host with `URL`: older browsers find none in addresses of schemes that they don't know. */
const ADDRESS = /^(?:[^:/?#]+:)?(?:\/\/(?:[^/?#@]*@)?([^/?#:]*)(?::\d*)?)?([^?#]*)(?:\?([^#]*))?/;

const MONEY_PATHS = { merchantPayment: 'merchantPayment', topUp: 'topup', transfer: 'transfer' } as const;

const INSTANT_PAYMENTS = 'int.bceao.pi';

/**
 * What a scanned or received text stands for; scanned-links.test.ts has examples of each kind. The order counts: instant
 * payments come before all links but are never inside one, named partners before the mini-services whose links they
 * share, and the money app's links before web links, which may end alike.
 */
export function scannedTextOf(scanned: string): Scanned {
  const text = scanned.trim();
  const isLink = /^[a-z][a-z\d+.-]*:\/\/[^/?#]/i.test(text);
  if (!isLink && text.includes(INSTANT_PAYMENTS))
    return { text, kind: 'instantPayment', redirection: { qrCode: text, type: 'PI' } };
  return { text, ...(linkIn(text) ?? { kind: isLink ? 'otherLink' : 'code' }) };
}

function linkIn(text: string): MiniServiceLink | MoneyLink | { kind: 'otherCountry' } | undefined {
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
  const country = /dazivezododidivera:\/\/([^/?#]+)/i.exec(text)?.[1]?.toLowerCase();
  if (country && ![country, ''].includes(settings.tenantId.toLowerCase())) return { kind: 'otherCountry' };
  if (country && merchant !== null) {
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
