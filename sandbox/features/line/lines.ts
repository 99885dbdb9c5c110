/*
 * Works out which line a request is about, whom a purchase is for and how many francs it takes,
 * and builds the answer that ends an operation. A request names lines by `msisdn`, the one looked
 * at, and `otherMsisdn`, the one bought for. Bad input ends in `refuse`, which stands where a
 * customer or an amount is expected, so callers can use what they get without checking it again.
 */
import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import { control } from '../../kit/controls';
import { homeNumber, money } from '../../kit/formats';
import { type Call, type Customer, type Json, refuse, type Said, type SignedIn } from '../../kit/kit';
import { findCustomer, findOrAddCustomer } from '../../operator/customers';
import { lineOf, SECOND_LINE } from '../../operator/line';
import { walletAccess } from '../../operator/wallet-access';
import { type Card, type Destination, icon, page, price } from '../../samples/sample';

const NO_LINE: Said = {
  fr: 'Ce numéro n’est pas une ligne Brivon.',
  en: 'This number isn’t a Brivon line.',
  ar: 'هذا الرقم ليس خط Brivon.',
};

/**
 * The signed-in customer comes first. Only 2250707070707 has two lines; anyone else has one or
 * none, and the empty list makes `shownLine` refuse.
 */
export const linesOf = (customer: Customer): Customer[] =>
  customer.msisdn === '2250707070707'
    ? [customer, findOrAddCustomer(SECOND_LINE)]
    : customer.hasLine
      ? [customer]
      : [];

/** The customer's line that `msisdn` names, or else the main one. */
export function shownLine({ customer, body, say }: SignedIn): Customer {
  // `||` rather than `??`, so that an empty `msisdn` also means the main line. A number outside
  // the customer's own lines finds nothing and is refused.
  const line = linesOf(customer).find(({ msisdn }) => msisdn === (body.msisdn || customer.msisdn));
  return line ?? refuse(400, 'NO_LINE', say(NO_LINE));
}

/** Whom something is bought for: any of the operator's lines in `otherMsisdn`, or else the customer's. */
export function beneficiaryOf(call: SignedIn): Customer {
  if (!call.body.otherMsisdn) return shownLine(call);
  const msisdn = String(call.body.otherMsisdn);
  // For a known customer `hasLine` decides, even when it is false. The pattern is for numbers that
  // nobody has yet: 2250712345678 passes, being 22507 and eight more digits.
  const isOurs = findCustomer(msisdn)?.hasLine ?? /^22507\d{8}$/.test(msisdn);
  // The customer is added only after the check, so a refused number leaves no new customer behind.
  return isOurs ? findOrAddCustomer(msisdn) : refuse(400, 'NO_LINE', call.say(NO_LINE));
}

/** The numbers of a request, for the next one. */
export const numberIn = ({ body: { msisdn, otherMsisdn } }: Call): Json => ({ msisdn, otherMsisdn });

/** The two answers to "For whom?". Customers without a line can't choose the first. */
export function forWhom(call: SignedIn, next: Destination): Card[] {
  const { customer, say } = call;
  // Without this test `shownLine` would refuse the whole page to a customer without a line. The
  // first card then still shows their number but leads nowhere.
  const own = customer.hasLine ? shownLine(call).msisdn : undefined;
  return [
    {
      title: homeNumber(own ?? customer.msisdn),
      subTitle: say({ fr: 'Pour moi', en: 'For me', ar: 'لي' }),
      thumbnail: icon('atom_secondaryicon_personalinfos.svg'),
      byPassType: 'MY_NUMBER',
      destinationModel: own ? { ...next, body: { ...next.body, otherMsisdn: own } } : undefined,
    },
    {
      title: say({ fr: 'Un autre numéro', en: 'Another number', ar: 'رقم آخر' }),
      subTitle: say({ fr: 'Pour un proche', en: 'For someone else', ar: 'لشخص آخر' }),
      thumbnail: icon('atom_secondaryicon_call.svg'),
      byPassType: 'ANOTHER_NUMBER',
      destinationModel: next,
    },
  ];
}

export const recapPage = (body: Json) => page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', { body });

/** A way to pay that only customers with a wallet can take. */
export const fromWallet = ({ customer }: SignedIn, destination: Destination): Destination => ({
  ...destination,
  pin_pad: {
    isWallet: true,
    accessWallet: Boolean(customer.secretCode),
    blocked: walletAccess(customer).blocked,
  },
});

const NOT_THIS_AMOUNT: Said = {
  fr: 'Ce montant n’est pas accepté.',
  en: 'This amount isn’t accepted.',
  ar: 'هذا المبلغ غير مقبول.',
};

export function amountIn({ body, say }: Call, { min, max }: { min: number; max: number }): number {
  // One to nine digits count as an amount. Signs, decimals, spaces and a missing amount become 0,
  // which is refused as long as `min` is above 0.
  const amount = /^\d{1,9}$/.test(String(body.amount)) ? Number(body.amount) : 0;
  return min <= amount && amount <= max ? amount : refuse(400, 'AMOUNT_REFUSED', say(NOT_THIS_AMOUNT));
}

export const LINE_CREDIT: Said = { fr: 'Crédit de ma ligne', en: 'My line’s credit', ar: 'رصيد خطي' };

const TOO_LITTLE: Said = {
  fr: 'Votre crédit est insuffisant.',
  en: 'Your credit is too low.',
  ar: 'رصيد خطك غير كافٍ.',
};

/** Takes it from the line that the customer has signed in with. */
export function spendCredit({ customer, say }: SignedIn, francs: number): void {
  const line = lineOf(customer);
  // `refuse` has to end the call here, or the subtraction would still run. Credit equal to the
  // price is enough: 500 francs pay for 500 and leave 0.
  if (!customer.hasLine || line.credit < francs) refuse(400, 'CREDIT_TOO_LOW', say(TOO_LITTLE));
  line.credit -= francs;
}

export const seeLine = ({ say }: Call) => ({
  title: say({ fr: 'Voir ma ligne', en: 'See my line', ar: 'عرض خطي' }),
  destination: page('/DashboardPage', undefined, {
    index: '2',
    refreshMyLine: 'true',
    refreshMyWallet: 'true',
  }),
});

/**
 * `msisdn` is the line that received something, which may differ from the customer's, and `francs`
 * is the positive amount shown as the price.
 */
type Done = { title: Said; msisdn: string; francs: number };

/** The last page of an operation that the wallet has no part in. */
export const resultOf = (call: Call, { title, msisdn, francs }: Done) => ({
  title: call.say(title),
  subtitle: homeNumber(msisdn),
  price: price(money(francs)),
  buttonPrimary: {
    title: call.say({ fr: 'Retour à l’accueil', en: 'Back to home', ar: 'العودة إلى الصفحة الرئيسية' }),
    destination: { popUntilRoot: true, index: 0 },
  },
  buttonSecondary: seeLine(call),
});

/**
 * `contacts` stays empty when the customer bought for the number they signed in with. Their second
 * line counts as a contact, since only the main number is compared.
 */
export const done = (
  call: SignedIn,
  actionName: string,
  result: Done,
): z.input<typeof ActionResponseDTO> => ({
  subscriptionStatus: 'SUCCESS',
  actionName,
  contacts: result.msisdn === call.customer.msisdn ? [] : [result.msisdn],
  destinationModel: page('/SubscriptionSuccessPage'),
  screenData: resultOf(call, result),
});

// An unknown number isn't refused here: its customer is added and the line given.
control('/sandbox/line', ({ msisdn }) => lineOf(findOrAddCustomer(String(msisdn))));
