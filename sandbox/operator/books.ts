import { randomInt } from 'node:crypto';
import { homeNumber } from '../kit/formats';
import { type Call, type Customer, refuse, type Said, type SignedIn, slice } from '../kit/kit';
import { findCustomer } from './customers';

/** One movement of a wallet. Amounts are whole francs: the currency has no smaller unit. */
export interface Entry {
  id: string;
  /** What the server calls the operation: "PAY_MERCHANT", "MONEY_TRANSFER" … */
  operation: string;
  title: Said;
  /** A number, a merchant's name: whoever is on the other side. */
  counterpart: string;
  /** What the balance changed by, the fee included: negative when money left. */
  amount: number;
  fee: number;
  at: Date;
  /** The number of the customer who gets the money, where it is one of ours. */
  receiver?: string;
}

interface Books {
  balance: number;
  /** Newest first. */
  entries: Entry[];
}

const HOUR = 3_600_000;
const newId = () => `BM${randomInt(1e9, 1e10)}`;

/** The money of a customer. Everything that moves it goes through `book`. */
export const booksOf = slice(({ secretCode }): Books => {
  if (!secretCode) return { balance: 0, entries: [] };
  const past = (hoursAgo: number, entry: Omit<Entry, 'id' | 'at' | 'fee'>): Entry => ({
    ...entry,
    id: newId(),
    fee: 0,
    at: new Date(Date.now() - hoursAgo * HOUR),
  });
  return {
    balance: 125_400,
    entries: [
      past(3, {
        operation: 'PAY_MERCHANT',
        title: PAYMENT,
        counterpart: 'Maquis Chez Tantie',
        amount: -3_750,
      }),
      past(26, {
        operation: 'MONEY_TRANSFER',
        title: RECEIVED,
        counterpart: '07 01 02 03 04',
        amount: 15_000,
      }),
      past(50, { operation: 'TOP_UP', title: TOP_UP, counterpart: '07 07 07 07 07', amount: -1_000 }),
      ...Array.from({ length: 9 }, (_, month) =>
        EVERY_MONTH.map((entry, index) => past(24 * (30 * month + 5 * index + 4), entry)),
      ).flat(),
    ],
  };
});

export const PAYMENT: Said = { fr: 'Paiement marchand', en: 'Merchant payment', ar: 'دفع لتاجر' };
const RECEIVED: Said = { fr: 'Transfert reçu', en: 'Money received', ar: 'تحويل مُستلم' };
const TOP_UP: Said = { fr: 'Recharge', en: 'Top-up', ar: 'شحن رصيد' };

const SENT: Said = { fr: 'Transfert envoyé', en: 'Money sent', ar: 'تحويل مُرسل' };
const BILL: Said = { fr: 'Paiement de facture', en: 'Bill payment', ar: 'دفع فاتورة' };

const EVERY_MONTH: Omit<Entry, 'id' | 'at' | 'fee'>[] = [
  { operation: 'MONEY_TRANSFER', title: SENT, counterpart: '05 04 03 02 01', amount: -25_000 },
  { operation: 'PAY_BILL', title: BILL, counterpart: 'Énergie de la Lagune', amount: -14_250 },
  { operation: 'TOP_UP', title: TOP_UP, counterpart: '07 07 07 07 07', amount: -2_000 },
  { operation: 'MONEY_TRANSFER', title: RECEIVED, counterpart: '01 02 03 04 05', amount: 120_000 },
];

const DEPOSIT: Said = { fr: 'Versement', en: 'Deposit', ar: 'إيداع' };

export const SAVINGS = 'savings';
export const PROJECT = 'project';

/** An account that has had one deposit a month. */
const savedIn = (deposits: number[]) =>
  slice(
    (): Books => ({
      balance: deposits.reduce((sum, amount) => sum + amount),
      entries: deposits.map((amount, month) => ({
        id: newId(),
        operation: 'DEPOSIT',
        title: DEPOSIT,
        counterpart: 'Brivon Money',
        amount,
        fee: 0,
        at: new Date(Date.now() - 24 * (30 * month + 6) * HOUR),
      })),
    }),
  );

const ACCOUNTS = new Map<unknown, typeof booksOf>([
  ['main', booksOf],
  [SAVINGS, savedIn([10_000, 20_000, 18_000])],
  [PROJECT, savedIn([7_500, 5_000])],
]);

export const accountsOf = (customer: Customer): Books[] => [...ACCOUNTS.values()].map((of) => of(customer));

/** The books of the account that a request names; the main one's unless it names another. */
export const accountOf = ({ customer, body }: Pick<Call, 'body'> & { customer: Customer }): Books =>
  (ACCOUNTS.get(body.walletId) ?? booksOf)(customer);

const TOO_LITTLE: Said = {
  fr: 'Votre solde est insuffisant pour cette opération.',
  en: 'Your balance is too low for this transaction.',
  ar: 'رصيدك غير كافٍ لهذه العملية.',
};

/** The most that may leave a wallet within 24 hours, in whole francs. */
const DAILY_LIMIT = 1_000_000;

const TOO_MUCH: Said = {
  fr: 'Vous avez atteint le plafond de 1 000 000 FCFA par jour.',
  en: 'You have reached the limit of 1 000 000 FCFA a day.',
  ar: 'لقد بلغت الحد الأقصى وهو 1 000 000 FCFA في اليوم.',
};

const spentToday = ({ entries }: Books): number =>
  entries
    .filter(({ amount, at }) => amount < 0 && Date.now() - at.getTime() < 24 * HOUR)
    .reduce((sum, { amount }) => sum - amount, 0);

/** Takes or adds the money and writes it down, or refuses the operation whole. */
export function book(
  { customer, say }: Pick<Call, 'say'> & { customer: Customer },
  entry: Omit<Entry, 'id' | 'at'>,
): Entry {
  const books = booksOf(customer);
  if (books.balance + entry.amount < 0) refuse(400, 'BR_200_200-BALANCE', say(TOO_LITTLE));
  if (entry.amount < 0 && spentToday(books) - entry.amount > DAILY_LIMIT) {
    refuse(400, 'BR_200_200-LIMIT', say(TOO_MUCH));
  }
  books.balance += entry.amount;
  const booked = { ...entry, id: newId(), at: new Date() };
  books.entries.unshift(booked);
  const receiver = entry.receiver && findCustomer(entry.receiver);
  if (receiver)
    credit(receiver, homeNumber(customer.msisdn), { ...booked, amount: -entry.amount - entry.fee });
  return booked;
}

type Arrival = (receiver: Customer, entry: Entry) => void;
const arrivals: Arrival[] = [];

/** Hears of the money that one customer gets from another. */
export const onMoneyArrived = (listener: Arrival): void => void arrivals.push(listener);

function credit(receiver: Customer, counterpart: string, { id, at, operation, amount }: Entry): void {
  const books = booksOf(receiver);
  const entry = { id, at, operation, title: RECEIVED, counterpart, amount, fee: 0 };
  books.balance += amount;
  books.entries.unshift(entry);
  for (const listener of arrivals) listener(receiver, entry);
}

type Account = { walletId: unknown; name: string };

const MOVED: Said = { fr: 'Virement interne', en: 'Internal transfer', ar: 'تحويل بين الحسابات' };

/** Moves money from one of a customer's accounts to another. Gives the entry of the one that it has left. */
export function bookBetween({ customer, say }: SignedIn, from: Account, to: Account, amount: number): Entry {
  const booksIn = ({ walletId }: Account) => accountOf({ customer, body: { walletId } });
  if (booksIn(from).balance < amount) refuse(400, 'BR_200_200-BALANCE', say(TOO_LITTLE));
  const write = (account: Account, counterpart: string, amount: number): Entry => {
    const entry = {
      id: newId(),
      at: new Date(),
      operation: 'MONEY_TRANSFER',
      title: MOVED,
      counterpart,
      amount,
      fee: 0,
    };
    booksIn(account).balance += amount;
    booksIn(account).entries.unshift(entry);
    return entry;
  };
  write(to, from.name, amount);
  return write(from, to.name, -amount);
}

/** The same payment to the same merchant or number within ten minutes. */
export const findTwin = (customer: Customer, { operation, counterpart, amount }: Omit<Entry, 'id' | 'at'>) =>
  booksOf(customer).entries.find(
    (entry) =>
      entry.operation === operation &&
      entry.counterpart === counterpart &&
      entry.amount === amount &&
      Date.now() - entry.at.getTime() < HOUR / 6,
  );
