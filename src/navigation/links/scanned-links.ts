import { parseUrl } from '@/core/parse-url';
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

  const amountIn = (name: string) => /^\d[\d\s.,]*$/.exec(query.get(name) ?? '')?.[0];
  const money = (kind: MoneyLink['kind'], number?: string, amount?: string): MoneyLink => ({
    kind,
    ...(number && { number, ...(amount && { amount }) }),
  });
  const country = /dazivezododidivera:\/\/([^/?#]+)/i.exec(text)?.[1]?.toLowerCase();
  if (country && ![country, ''].includes(settings.tenantId.toLowerCase())) return { kind: 'otherCountry' };
  const merchant = query.get('agentCode')?.trim();
  if (merchant && (country ? text : segments.at(-1))?.includes('merchantPayment'))
    return money('merchantPayment', merchant, amountIn('amount'));
  if (merchant && country && text.includes('openMerchantPayment')) return money('merchantPayment', merchant);

  for (const kind of ['merchantPayment', 'topUp', 'transfer'] as const) {
    const name = MONEY_PATHS[kind];
    if (segments.at(-1) === name) return { kind };
    const given = decoded(new RegExp(`/${name}/([^/?#&]+)`).exec(text)?.[1] ?? '').trim();
    const isOwn = kind === 'topUp' && given === 'me';
    const number = kind === 'merchantPayment' || isOwn ? given : digitsOf(given);
    const amount = isOurs(query.get('amount[currency]')) ? amountIn('amount[value]') : undefined;
    if (number) return money(kind, number, amount);
  }
}

/** A phone number as the server names it, however people write it; nothing for what is none. */
const digitsOf = (number: string) => (/^\+?[\d .-]+$/.test(number) ? number.replace(/\D/g, '') : undefined);

/** Unlike `decodeURIComponent`, it bears a "%" that stands for itself. */
const decoded = (text: string) => new URLSearchParams(`=${text.replaceAll('+', '%2B')}`).get('') ?? '';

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

/** The app's address that a link of the operator's stands for; nothing for those of others. */
export function appLinkOf(text: string): string | undefined {
  const { deeplinkHost, baseHostDeepLink } = settings;
  const url = parseUrl(text);
  // The link host names the app's address in full, and without one leads home.
  if (url && url.host === baseHostDeepLink) return appLinkOf(url.searchParams.get('link') || location.origin);
  return url && [location.host, deeplinkHost].includes(url.host) ? url.href : undefined;
}
