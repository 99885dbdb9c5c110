import type { NumberTypeEntity } from '@/features/transfer/transfer-api';
import { homeNumber } from '../../kit/formats';
import { type Call, type Customer, publicEndpoint, refuse, type Said } from '../../kit/kit';
import { findCustomer } from '../../operator/customers';

export const LIMITS = {
  BM: { min: 100, max: 500_000 },
  NBM: { min: 500, max: 100_000 },
  IRT: { min: 1_000, max: 300_000 },
};

/** What the receiver would pay to have the money in cash. */
export const withdrawalFeeOf = (amount: number) => Math.ceil(amount / 50);

/** What sending costs outside our wallets, up to each amount. */
const FEE_BANDS = [
  [5_000, 150],
  [25_000, 500],
  [100_000, 1_500],
  [300_000, 3_000],
] as const;

export const sendingFeeOf = ({ type }: Recipient, amount: number): number =>
  type === 'BM' ? 0 : (FEE_BANDS.find(([upTo]) => amount <= upTo)?.[1] ?? 0);

/** By dial code: the currencies that a country pays out, and how many francs each costs. */
const ABROAD: Record<string, Record<string, number>> = {
  '221': { XOF: 1 },
  '33': { EUR: 655.957 },
  '212': { MAD: 61, EUR: 655.957 },
  '233': { GHS: 40, USD: 600 },
};

/** Wallets of people who never sign in here. */
const WALLETS: Record<string, { name: string; isFull?: boolean }> = {
  '2250701020304': { name: 'Koffi Brou' },
  '2250504030201': { name: 'Aminata Diallo' },
  '2250102030405': { name: 'Moussa Bamba', isFull: true },
};

export interface Recipient {
  type: keyof typeof LIMITS;
  msisdn: string;
  /** Their number, where we know no name. */
  name: string;
  /** As people write it. */
  number: string;
  rates?: Record<string, number>;
  /** Their wallet takes no more money. */
  isFull?: boolean;
}

export const nameOf = ({ firstName, lastName, msisdn }: Customer) =>
  `${firstName} ${lastName}`.trim() || homeNumber(msisdn);

/** A number in national or international form, as we name it. */
export const msisdnOf = (number: unknown) =>
  String(number)
    .replace(/\D/g, '')
    .replace(/^00/, '')
    .replace(/^(?=0\d{9}$)/, '225');

function find(given: unknown, sender: Customer | undefined): Recipient | undefined {
  const msisdn = msisdnOf(given);
  if (!/^225\d{10}$/.test(msisdn)) {
    const rates = Object.entries(ABROAD).find(([code]) => msisdn.startsWith(code))?.[1];
    return rates && { type: 'IRT', msisdn, name: homeNumber(msisdn), number: homeNumber(msisdn), rates };
  }
  const customer = findCustomer(msisdn);
  if (customer && (customer === sender || customer.barred)) return undefined;
  const wallet = customer?.secretCode ? { name: nameOf(customer) } : WALLETS[msisdn];
  const number = homeNumber(msisdn);
  return { type: wallet ? 'BM' : 'NBM', msisdn, number, name: number, ...wallet };
}

const NO_RECEIVER: Said = {
  fr: 'Ce numéro ne peut pas recevoir d’argent.',
  en: 'This number can’t receive money.',
  ar: 'لا يمكن لهذا الرقم استلام الأموال.',
};

export const recipientOf = ({ customer, say }: Call, number: unknown): Recipient =>
  find(number, customer) ?? refuse(400, 'NO_RECEIVER', say(NO_RECEIVER));

const NOT_THIS_AMOUNT: Said = {
  fr: 'Ce montant ne peut pas être envoyé.',
  en: 'This amount can’t be sent.',
  ar: 'لا يمكن إرسال هذا المبلغ.',
};

/** A whole amount within the bounds; any other is refused. */
export function amountOf({ say }: Call, given: unknown, { min, max }: { min: number; max: number }): number {
  const amount = /^\d{1,9}$/.test(String(given)) ? Number(given) : 0;
  return amount >= min && amount <= max ? amount : refuse(400, 'AMOUNT_REFUSED', say(NOT_THIS_AMOUNT));
}

publicEndpoint(
  '/wallet/transfer-type',
  (call): NumberTypeEntity => ({
    type: recipientOf(call, call.body.receiverMsisdn).type,
  }),
);
