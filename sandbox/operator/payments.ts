/*
 * Takes payments and builds the answers that follow them. `pay` checks the secret code, then
 * either settles at once or, when the same payment has just been made, keeps it in `doubtful` and
 * asks. The customer's reply comes to `/payments/second`, which settles or drops what was kept.
 * Settling books the entry, delivers the purchase and describes the result with `paid`, whose
 * receipt lines also go into the PDF.
 */
import { randomUUID } from 'node:crypto';
import type * as z from 'zod/mini';
import type { ActionResponseDTO, ButtonPrimary } from '@/entities/actions';
import { checkSecretCode } from '../features/secret-code/secret-code';
import { dateFormat, homeNumber, MOMENT, money } from '../kit/formats';
import { endpoint, type Json, type Language, refuse, type Said, type SignedIn, slice } from '../kit/kit';
import { pdf, pdfLanguage, pdfLine } from '../kit/pdf';
import { page, price } from '../samples/sample';
import { book, type Entry, findTwin } from './books';

/**
 * A payment has no id or time yet; both come with the entry that `book` returns.
 */
type Payment = Omit<Entry, 'id' | 'at'>;
type Answer = z.input<typeof ActionResponseDTO>;
type Button = z.input<typeof ButtonPrimary>;
/** What the customer gets for a payment, and the button that leads there or an `ending` of its own. */
type Purchase = { deliver?: () => void; seeIt?: Button; ending?: (usual: Answer) => Answer };

/** Payments that wait for the customer's word on whether they are meant a second time. */
const doubtful = slice(() => new Map<string, [Payment, Purchase?]>());

/**
 * What a "Confirm" button posts to: takes the secret code and pays, or first asks about a payment that has just been
 * made in the same way.
 */
export function pay(call: SignedIn, payment: Payment, purchase?: Purchase): Answer {
  // The result isn't used, so a wrong code can stop the payment only by an exception. It comes
  // first because `/payments/second` doesn't ask for the code again.
  checkSecretCode(call);
  if (!findTwin(call.customer, payment)) return settle(call, payment, purchase);
  const transactionId = randomUUID();
  // Nothing is booked or delivered yet. The payment and its callbacks stay on the server and the
  // app gets only the id, so the reply can confirm the payment but not change its amount.
  doubtful(call.customer).set(transactionId, [payment, purchase]);
  return {
    showConfirmDialog: true,
    screenData: {
      title: call.say({ fr: 'Payer une seconde fois ?', en: 'Pay a second time?', ar: 'الدفع مرة ثانية؟' }),
      description: call.say({
        fr: `Vous venez de payer le même montant à ${payment.counterpart}.`,
        en: `You’ve just paid the same amount to ${payment.counterpart}.`,
        ar: `لقد دفعت للتو المبلغ نفسه إلى ${payment.counterpart}.`,
      }),
    },
    dialogConfirmAction: {
      path: '/payments/second',
      body: { identicalTransactionRequest: { transactionId } },
    },
  };
}

const ANSWERED: Said = {
  fr: 'Cette demande a déjà reçu une réponse.',
  en: 'You have already answered this question.',
  ar: 'تمت الإجابة على هذا الطلب من قبل.',
};

endpoint('/payments/second', (call): Answer => {
  // `Object` makes a missing request an empty object; its id then becomes the string 'undefined',
  // which isn't in the map, and the call ends in the refusal below.
  const { transactionId, action } = Object(call.body.identicalTransactionRequest) as Json;
  const waiting = doubtful(call.customer);
  const payment = waiting.get(String(transactionId));
  if (!payment) refuse(400, 'ALREADY_ANSWERED', call.say(ANSWERED));
  // Removed before settling and whatever the answer, so that a button pressed twice can't book the
  // payment twice: the second post finds nothing.
  waiting.delete(String(transactionId));
  // Any other action, or none, drops the payment with an empty answer. The stored pair is spread
  // into the last two parameters of `settle`.
  return action === 'CONFIRM_TRANSACTION' ? settle(call, ...payment) : {};
});

function settle(call: SignedIn, payment: Payment, purchase?: Purchase): Answer {
  const entry = book(call, payment);
  // Delivery waits until the entry is booked: if `book` throws, the customer gets nothing for a
  // payment that wasn't made.
  purchase?.deliver?.();
  const answer = paid(call, entry, purchase?.seeIt);
  // An `ending` receives the finished answer and may change or replace it.
  return purchase?.ending?.(answer) ?? answer;
}

/** What a receipt lists above its total. */
export const receiptLines = ({ id, at, amount, fee }: Entry, language: Language): [Said, string][] => [
  [{ fr: 'Date', en: 'Date', ar: 'التاريخ' }, dateFormat(language, MOMENT).format(at)],
  [{ fr: 'Montant', en: 'Amount', ar: 'المبلغ' }, francs(Math.abs(amount + fee))],
  [{ fr: 'Frais', en: 'Fees', ar: 'الرسوم' }, francs(fee)],
  [{ fr: 'Référence', en: 'Reference', ar: 'المرجع' }, id],
];

/**
 * `receiptLines` above may use this constant because it reads it only when called, after the
 * module has loaded.
 */
const francs = (amount: number) => `${money(amount)} FCFA`;

export const TOTAL: Said = { fr: 'Total', en: 'Total', ar: 'الإجمالي' };

export function receiptPdf(entry: Entry, language: Language): string {
  // `pdfLanguage` decides which language the PDF is written in. Title, labels and values must all
  // use this result rather than `language`, or the document would mix the two.
  const written = pdfLanguage(language);
  // The total is the amount without its sign, and so reads the same for money received and money
  // spent.
  const lines = [...receiptLines(entry, written), [TOTAL, francs(Math.abs(entry.amount))] as const];
  return pdf(entry.title[written], [
    entry.counterpart,
    ...lines.map(([label, value]) => pdfLine(written, label, value)),
  ]);
}

/** The answer that tells of a booked payment, with its receipt. */
export function paid({ customer, say, language }: SignedIn, entry: Entry, seeIt?: Button): Answer {
  // `amount` is negative for a payment and already includes the fee. With an amount of -5,050 and
  // a fee of 50, the price is 5,050 - 50 = 5,000 and the total paid is 5,050.
  const { id, operation, title, counterpart, amount, fee } = entry;
  // The PDF has the title as its heading and the counterpart as its first line, so `receiptLines`
  // leaves both out and they are added here for the screen.
  const lines: [Said, string][] = [[title, counterpart], ...receiptLines(entry, language)];
  // When the counterpart is the customer's own number, the subtitle tells what was bought instead
  // of repeating that number. Without `seeIt`, the second button leads to the transactions.
  return {
    subscriptionStatus: 'SUCCESS',
    actionName: operation,
    destinationModel: page('/SubscriptionSuccessPage', undefined, {
      track: { eventName: 'Payment Succeeded', properties: { operation } },
    }),
    screenData: {
      title: say({ fr: 'Paiement réussi', en: 'Payment successful', ar: 'تم الدفع بنجاح' }),
      subtitle: counterpart === homeNumber(customer.msisdn) ? say(title) : counterpart,
      price: price(money(-amount - fee)),
      transaction: {
        items: [{ items: lines.map(([label, value]) => ({ title: say(label), subTitle1: value })) }],
        footer: {
          label: say({ fr: 'Total payé', en: 'Total paid', ar: 'إجمالي المدفوع' }),
          price: price(money(-amount)),
        },
        fileTitle: `${say({ fr: 'Reçu', en: 'Receipt', ar: 'إيصال' })} ${id}`,
        fileText: receiptPdf(entry, language),
      },
      ...homeButtons({ say }, seeIt),
    },
  };
}

/** The ways on from a payment that has gone through. */
export const homeButtons = (
  { say }: Pick<SignedIn, 'say'>,
  seeIt?: Button,
): Record<'buttonPrimary' | 'buttonSecondary', Button> => ({
  buttonPrimary: {
    title: say({ fr: 'Retour à l’accueil', en: 'Back to home', ar: 'العودة إلى الصفحة الرئيسية' }),
    destination: { popUntilRoot: 'true', index: '0' },
  },
  buttonSecondary: seeIt ?? {
    title: say({ fr: 'Voir mes opérations', en: 'See my transactions', ar: 'عرض عملياتي' }),
    destination: page('/MyWalletTransactionPagePath', 'LAST_TRANSACTIONS', { refreshMyWallet: 'true' }),
  },
});
