/*
 * Lets a customer share the data of a pass, or credit, with other numbers. The DATA_TRANSFER
 * screen first lists the balances, then gives the limits of the chosen one; the recap shows the
 * gift and the endpoint carries it out. Both of these rebuild the gift with giftOf from the same
 * request fields, so every check runs again just before anything moves. Passes and credit offer
 * the same take and give, so the later steps needn't tell them apart.
 */
import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { RecapRequest } from '@/entities/destination';
import type { AmountPageData, ChooseBalancePageData } from '@/features/transfer/data/data-transfer';
import { homeNumber, money } from '../../kit/formats';
import { type Call, type Customer, endpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { findCustomer, findOrAddCustomer } from '../../operator/customers';
import { addPass, CREDIT_SENT, lineOf, note, validPasses, volume } from '../../operator/line';
import { recap } from '../../operator/recaps';
import { icon, page, price } from '../../samples/sample';
import { amountOf, msisdnOf } from './recipients';

export const dataTransferPage = page('/transferDataPage', 'DATA_TRANSFER', {
  body: { entityType: 'BALANCES' },
  recapRequest: { screenName: 'TRANSACTION_RECAP', actionType: 'DATA_TRANSFER' },
});

const GIFT: Said = { fr: 'Internet offert', en: 'Gifted data', ar: 'إنترنت مُهدى' };
const DATA_SENT: Said = { fr: 'Internet envoyé', en: 'Data sent', ar: 'إنترنت مُرسل' };

/** What a customer can give away: the data of each pass, and credit. */
function balancesOf({ customer, say, language }: SignedIn) {
  // With no balances, the page shows its empty state and chosenBalance refuses.
  if (!customer.hasLine) return [];
  // The functions below hold on to this line and its passes, so take lowers the very balance that
  // was checked. A pass's id joins its offer and its end, which keeps two passes of one offer
  // apart if they end at different times.
  const line = lineOf(customer);
  const passes = validPasses(line).map(({ offer, left, until }) => ({
    id: `${offer.id}-${until.getTime()}`,
    title: say(offer.title),
    left: left.DATA ?? 0,
    shown: volume('DATA', left.DATA ?? 0, language),
    range: { min: 100, max: 1_000, unit: volume('DATA', 0, language).currency },
    mostReceivers: 5,
    movement: { title: DATA_SENT, isData: true },
    // Checks nothing itself: giftOf has compared the total with what is left. Only DATA changes,
    // and the pass's other contents stay.
    take: (amount: number) => Object.assign(left, { DATA: (left.DATA ?? 0) - amount }),
    give: (receiver: Customer, DATA: number) =>
      addPass(lineOf(receiver), { id: 'gift', title: GIFT, contents: { DATA }, days: 7, price: 0 }),
  }));
  const credit = {
    id: 'credit',
    title: say({ fr: 'Mon crédit', en: 'My credit', ar: 'رصيدي' }),
    left: line.credit,
    shown: price(money(line.credit)),
    range: { min: 50, max: 400, unit: 'FCFA' },
    mostReceivers: 3,
    movement: { title: CREDIT_SENT },
    take: (amount: number) => Object.assign(line, { credit: line.credit - amount }),
    // Credit is added to what the receiver has, whereas data arrives as a new pass of seven days,
    // however long the giver's pass still runs.
    give(receiver: Customer, amount: number) {
      lineOf(receiver).credit += amount;
    },
  };
  // Drops what is below the smallest gift: 80 left on a pass isn't offered, 100 is. This also
  // means that rangePage can't give a maximum below its minimum.
  return [...passes, credit].filter(({ left, range }) => left >= range.min);
}

const TOO_LITTLE: Said = {
  fr: 'Il ne reste pas assez sur ce solde.',
  en: 'There isn’t enough left on this balance.',
  ar: 'المتبقي في هذا الرصيد غير كافٍ.',
};

/**
 * Searches the balances as they are now, so one that has been used up since the list was shown is
 * refused.
 */
const chosenBalance = (call: SignedIn) =>
  balancesOf(call).find(({ id }) => id === call.body.filterValue) ??
  refuse(400, 'NO_BALANCE', call.say(TOO_LITTLE));

function balancePage(call: SignedIn): z.input<typeof ChooseBalancePageData> {
  const { say } = call;
  const items = balancesOf(call).map(({ id, title, shown }) => ({
    id,
    title,
    price: shown,
    subTitle1: say({ fr: 'Disponible', en: 'Available', ar: 'متاح' }),
    subTitle2: id,
  }));
  if (items.length) return { items };
  return {
    title: say({ fr: 'Rien à partager', en: 'Nothing to share', ar: 'لا شيء للمشاركة' }),
    message: say({
      fr: 'Achetez un pass pour offrir de l’internet à vos proches.',
      en: 'Buy a pass to share data with friends and family.',
      ar: 'اشترِ باقة لتشارك الإنترنت مع أقاربك.',
    }),
    thumbnail: icon('org_illustration_empty_space.svg'),
    button: {
      label: say({ fr: 'Voir ma ligne', en: 'See my line', ar: 'عرض خطي' }),
      destinationModel: page('/DashboardPage', undefined, { index: '2' }),
    },
  };
}

function rangePage(call: SignedIn): z.input<typeof AmountPageData> {
  const { mostReceivers, left, range } = chosenBalance(call);
  // The limit for one receiver: with 250 left on a pass it is 250, with 3 000 left it is 1 000.
  // What several receivers take together is checked in giftOf.
  const max = String(Math.min(range.max, left));
  return { max: mostReceivers, range: { min: String(range.min), max, unit: range.unit } };
}

screen('DATA_TRANSFER', {
  // One screen serves two steps. RANGE asks for the limits of the chosen balance; any other value,
  // such as the BALANCES of dataTransferPage, gives the list.
  data: (call) => (call.body.entityType === 'RANGE' ? rangePage : balancePage)(call as SignedIn),
});

const NOT_THESE: Said = {
  fr: 'Choisissez d’autres numéros Brivon que le vôtre.',
  en: 'Please choose Brivon numbers other than your own.',
  ar: 'اختر أرقام Brivon غير رقمك.',
};

function giftOf(call: SignedIn) {
  const { receivers = [], dataValue }: RecapRequest = call.body;
  const balance = chosenBalance(call);
  const amount = amountOf(call, dataValue?.value, balance.range);
  const numbers = receivers.map(({ value }) => msisdnOf(value));
  // For a known customer hasLine decides, even when it is false; the prefix 22507 counts only for
  // numbers that findCustomer doesn't know. The customer's own number fails either way.
  const isOurs = (msisdn: string) =>
    msisdn !== call.customer.msisdn && (findCustomer(msisdn)?.hasLine ?? msisdn.startsWith('22507'));
  if (!numbers.length || numbers.length > balance.mostReceivers || !numbers.every(isOurs))
    refuse(400, 'RECEIVERS_REFUSED', call.say(NOT_THESE));
  // The amount is for each receiver: 400 of credit for three people needs 1 200, so 1 000 left is
  // refused though 400 is within the range.
  const total = amount * numbers.length;
  if (total > balance.left) refuse(400, 'BR_200_200-BALANCE', call.say(TOO_LITTLE));
  return { balance, amount, numbers, total, shownTotal: price(money(total), balance.range.unit) };
}

recap('DATA_TRANSFER', (call) => {
  const { balance, amount, numbers, shownTotal } = giftOf(call);
  // The recap moves nothing. It hands on these three fields as they came, and the endpoint works
  // out the same gift from them.
  const { filterValue, receivers, dataValue } = call.body;
  const label = call.say({ fr: 'Total', en: 'Total', ar: 'المجموع' });
  return {
    sectionTitle: call.say({ fr: 'Vous partagez', en: 'You are sharing', ar: 'أنت تشارك' }),
    title: balance.title,
    thumbnail: icon('atom_specialicon_data.svg'),
    amount: 0,
    fee: 0,
    items: numbers.map((number) => ({
      title: homeNumber(number),
      subTitle1: `${money(amount)} ${balance.range.unit}`,
    })),
    footer: { label, price: shownTotal },
    withoutCode: label,
    action: { path: '/line/data-transfer', body: { filterValue, receivers, dataValue } },
  };
});

const sent = ({ say }: Call) => say({ fr: 'Partage réussi', en: 'Data shared', ar: 'تمت المشاركة بنجاح' });

endpoint('/line/data-transfer', (call): z.input<typeof ActionResponseDTO> => {
  // Refuses before anything has changed, so a refused gift leaves all the lines as they were.
  const { balance, amount, numbers, total, shownTotal } = giftOf(call);
  // Taken once for everyone, then given one by one: 200 for three people takes 600 and gives 200
  // three times.
  balance.take(total);
  // A number accepted by its prefix may have no customer yet, so one is added to receive the gift.
  for (const number of numbers) balance.give(findOrAddCustomer(number), amount);
  // Noted as one movement with a negative total, under the title that the balance brings.
  note(lineOf(call.customer), { kind: 'TRANSFER', ...balance.movement, amount: -total });
  return {
    subscriptionStatus: 'SUCCESS',
    actionName: 'DATA_TRANSFER',
    destinationModel: page('/SubscriptionSuccessPage'),
    screenData: {
      title: sent(call),
      subtitle: numbers.map(homeNumber).join(', '),
      price: shownTotal,
      buttonPrimary: {
        title: call.say({ fr: 'Terminer', en: 'Done', ar: 'تم' }),
        destination: { popUntilRoot: 'true' },
      },
      buttonSecondary: {
        title: call.say({ fr: 'Voir mes soldes', en: 'See my balances', ar: 'عرض أرصدتي' }),
        destination: page('/myConsumptionPage', 'MY_CONSUMPTIONS', { refreshMyLine: 'true' }),
      },
    },
  };
});
