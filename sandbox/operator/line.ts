import { inDays } from '../kit/days';
import type { Language, Said } from '../kit/kit';
import { slice } from '../kit/kit';

/** What a customer can have left on the line: data in megabytes, calls in minutes, messages by number. */
export type Allowance = 'DATA' | 'VOICE' | 'SMS';

export interface Offer {
  id: string;
  title: Said;
  contents: Partial<Record<Allowance, number>>;
  days: number;
  price: number;
  /** Before a reduction. */
  before?: number;
  isNew?: boolean;
}

const MIX: Said = { fr: 'Pass Mix Mois', en: 'Month mix pass', ar: 'باقة الشهر المختلطة' };

export const OFFERS: Offer[] = [
  {
    id: 'data-day',
    title: { fr: 'Pass Jour', en: 'Day pass', ar: 'باقة اليوم' },
    contents: { DATA: 1_000 },
    days: 1,
    price: 300,
  },
  {
    id: 'data-week',
    title: { fr: 'Pass Semaine', en: 'Week pass', ar: 'باقة الأسبوع' },
    contents: { DATA: 5_000 },
    days: 7,
    price: 1_500,
    before: 2_000,
  },
  {
    id: 'data-month',
    title: { fr: 'Pass Mois', en: 'Month pass', ar: 'باقة الشهر' },
    contents: { DATA: 12_000 },
    days: 30,
    price: 5_000,
  },
  {
    id: 'data-max',
    title: { fr: 'Pass Max', en: 'Max pass', ar: 'باقة ماكس' },
    contents: { DATA: 30_000 },
    days: 30,
    price: 10_000,
    isNew: true,
  },
  {
    id: 'mix-month',
    title: MIX,
    contents: { DATA: 5_000, VOICE: 120, SMS: 100 },
    days: 30,
    price: 5_000,
    before: 6_000,
    isNew: true,
  },
  {
    id: 'mix-day',
    title: { fr: 'Pass Mix Jour', en: 'Day mix pass', ar: 'باقة اليوم المختلطة' },
    contents: { DATA: 1_000, VOICE: 20 },
    days: 1,
    price: 500,
  },
];

/** An offer that the customer has bought, and what is left of it. */
interface Pass {
  offer: Offer;
  left: Offer['contents'];
  until: Date;
}

const offer = (id: string) => OFFERS.find((one) => one.id === id) as Offer;

/** What has changed a line's credit, was bought for it, or given away. */
export interface Movement {
  kind: 'TOP_UP' | 'PASS' | 'TRANSFER' | 'SOS';
  title: Said;
  /** Whole francs, or megabytes where `isData`: negative for what the customer spent or gave. */
  amount: number;
  isData?: boolean;
  at: Date;
}

export const TOPPED_UP: Said = { fr: 'Recharge', en: 'Top-up', ar: 'شحن رصيد' };
export const CREDIT_SENT: Said = { fr: 'Crédit envoyé', en: 'Credit sent', ar: 'رصيد مُرسل' };

/** The first customer has this line too. */
export const SECOND_LINE = '2250747474747';

/** The customer's line: whole francs of credit, and the passes and movements, the newest first. */
export const lineOf = slice(({ msisdn }) => ({
  credit: msisdn === SECOND_LINE ? 4_200 : 1_850,
  /** An emergency credit with its fee: the next top-up pays it back. */
  owed: 0,
  movements: [
    { kind: 'TOP_UP', title: TOPPED_UP, amount: 1_000, at: inDays(-2) },
    { kind: 'TRANSFER', title: CREDIT_SENT, amount: -525, at: inDays(-9) },
    { kind: 'PASS', title: MIX, amount: -5_000, at: inDays(-12) },
    { kind: 'TOP_UP', title: TOPPED_UP, amount: 5_000, at: inDays(-13) },
  ] as Movement[],
  /** Given with each top-up. */
  bonus: 250,
  creditUntil: inDays(60),
  passes: [
    { offer: offer('mix-month'), left: { DATA: 2_400, VOICE: 48, SMS: 62 }, until: inDays(18) },
  ] as Pass[],
}));

type Line = ReturnType<typeof lineOf>;

export const validPasses = ({ passes }: Line) => passes.filter(({ until }) => until.getTime() > Date.now());

export const note = (line: Line, movement: Omit<Movement, 'at'>) =>
  line.movements.unshift({ ...movement, at: new Date() });

export function addPass(line: Line, bought: Offer): void {
  line.passes.unshift({ offer: bought, left: { ...bought.contents }, until: inDays(bought.days) });
}

export function addCredit(line: Line, francs: number): void {
  const paidBack = Math.min(line.owed, francs);
  line.owed -= paidBack;
  line.credit += francs - paidBack;
  line.bonus += Math.floor(francs / 10);
  note(line, { kind: 'TOP_UP', title: TOPPED_UP, amount: francs });
  line.creditUntil = inDays(60);
}

const UNITS: Record<Allowance | 'GB', Said> = {
  GB: { fr: 'Go', en: 'GB', ar: 'غيغابايت' },
  DATA: { fr: 'Mo', en: 'MB', ar: 'ميغابايت' },
  VOICE: { fr: 'min', en: 'min', ar: 'دقيقة' },
  SMS: { fr: 'SMS', en: 'SMS', ar: 'رسالة' },
};

/** A volume as the operator writes it: "2,4 Go". */
export function volume(kind: Allowance, amount: number, language: Language) {
  const isLarge = kind === 'DATA' && amount >= 1_000;
  const value = new Intl.NumberFormat(language === 'fr' ? 'fr-FR' : 'en-GB', { maximumFractionDigits: 1 });
  return {
    value: value.format(isLarge ? amount / 1_000 : amount),
    currency: UNITS[isLarge ? 'GB' : kind][language],
  };
}
