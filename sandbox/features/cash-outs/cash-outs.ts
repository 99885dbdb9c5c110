/*
 * Handles withdrawals that an agent starts and the customer then accepts or rejects. Requests wait
 * in a list per customer, which the count, the list, the recap and the decision all read.
 * Accepting books the amount with its fee and answers like a payment; either decision takes the
 * request off the list. A sandbox control adds new requests and notifies the customer.
 */
import { randomInt } from 'node:crypto';
import type * as z from 'zod/mini';
import type { TransactionsNumberDTO } from '@/api/account';
import type { TransactionPendingEntity } from '@/features/cash-outs/pending-cash-outs';
import { command } from '../../kit/commands';
import { control } from '../../kit/controls';
import { homeNumber, money } from '../../kit/formats';
import { endpoint, refuse, type Said, type SignedIn, slice } from '../../kit/kit';
import { book } from '../../operator/books';
import { findOrAddCustomer } from '../../operator/customers';
import { paid } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { icon, page } from '../../samples/sample';
import { notify } from '../inbox/push-service';
import { checkSecretCode } from '../secret-code/secret-code';

const KIOSK = { name: 'Kiosque du Plateau', msisdn: '2250701112233' };
const SHOP = { name: 'Boutique Adjamé', msisdn: '2250704556677' };

/**
 * The fee is one percent, rounded up to a whole unit: 10,000 costs 100 and 2,050 costs 21. The
 * upper bound of `randomInt` is exclusive, so the id is CO and ten digits.
 */
const askedBy = (agent: typeof KIOSK, amount: number) => ({
  id: `CO${randomInt(1e9, 1e10)}`,
  agent,
  amount,
  fee: Math.ceil(amount / 100),
  at: new Date(),
});

/** The withdrawals that agents have asked for, and that wait for the customer's yes or no. */
const waitingFor = slice(({ secretCode }) =>
  secretCode ? [askedBy(KIOSK, 10_000), askedBy(SHOP, 2_000)] : [],
);

const WITHDRAWAL: Said = { fr: 'Retrait', en: 'Withdrawal', ar: 'سحب' };
const GONE: Said = {
  fr: 'Ce retrait n’est plus en attente.',
  en: 'This withdrawal is no longer pending.',
  ar: 'لم يعد هذا السحب قيد الانتظار.',
};

endpoint(
  '/pending-transactions-histories/count',
  ({ customer }): z.input<typeof TransactionsNumberDTO> => ({
    transactionsNumber: waitingFor(customer).length,
  }),
);

endpoint('/pending-transactions-histories', ({ customer }): z.input<typeof TransactionPendingEntity>[] =>
  waitingFor(customer).map(({ id, agent, amount, at }) => ({
    transactionType: 'CASHOUT',
    transactionName: agent.name,
    transactionDate: at.toISOString(),
    transactionAmount: amount,
    currency: 'FCFA',
    status: 'PENDING',
    payerMsisdn: customer.msisdn,
    payeeMsisdn: agent.msisdn,
    transactionId: id,
  })),
);

/**
 * Looks the id up in the customer's own list, and so trusts none of the amounts in the request. A
 * missing transaction, or one already decided, ends in the same refusal.
 */
const named = ({ customer, say }: SignedIn, pendingTransaction: unknown) =>
  waitingFor(customer).find(({ id }) => id === Object(pendingTransaction).transactionId) ??
  refuse(400, 'NOT_PENDING', say(GONE));

recap('WITHDRAWAL_CONFIRMATION', (call) => {
  // The recap takes the request from the list without removing it, so opening it any number of
  // times changes nothing.
  const { agent, amount, fee } = named(call, call.body.pendingTransaction);
  return {
    sectionTitle: call.say({ fr: 'Vous retirez chez', en: 'You are withdrawing at', ar: 'أنت تسحب لدى' }),
    title: agent.name,
    subTitle: homeNumber(agent.msisdn),
    thumbnail: icon('atom_specialicon_withdrawal.svg'),
    amount,
    fee,
  };
});

command('WITHDRAWAL_CONFIRMATION', (call, { pendingTransaction }) => {
  checkSecretCode(call);
  const cashOut = named(call, pendingTransaction);
  const { status } = Object(pendingTransaction);
  // Anything but these two exact words is refused before money moves or the request leaves the
  // list.
  if (status !== 'ACCEPTED' && status !== 'REJECT') refuse(400, 400);
  const { agent, amount, fee } = cashOut;
  // A rejection leaves `entry` false and books nothing. Accepting 10,000 with a fee of 100 books
  // -10,100, since the customer bears the fee on top.
  const entry =
    status === 'ACCEPTED' &&
    book(call, {
      operation: 'CASH_OUT',
      title: WITHDRAWAL,
      counterpart: agent.name,
      amount: -amount - fee,
      fee,
    });
  // The removal follows the booking, so an error thrown by `book` leaves the request pending.
  // `indexOf` finds the very object that `named` returned from this list; a copy would give -1 and
  // make `splice` remove the last request.
  const waiting = waitingFor(call.customer);
  waiting.splice(waiting.indexOf(cashOut), 1);
  if (!entry) return {};
  const answer = paid(call, entry);
  const title = call.say({ fr: 'Retrait effectué', en: 'Withdrawal completed', ar: 'تم السحب' });
  // Copies the usual payment answer and changes just its title, leaving the shared shape as `paid`
  // built it.
  return { ...answer, screenData: { ...answer.screenData, title } };
});

/** An agent asks for a withdrawal. */
control('/sandbox/cash-out', ({ msisdn, amount }) => {
  const customer = findOrAddCustomer(String(msisdn));
  // The request joins the front of the list before the notification goes out, so it is already
  // there when the customer follows the message.
  waitingFor(customer).unshift(askedBy(KIOSK, Number(amount)));
  const sum = money(Number(amount));
  notify(customer, {
    title: { fr: 'Retrait à confirmer', en: 'Withdrawal to confirm', ar: 'سحب بانتظار التأكيد' },
    body: {
      fr: `Un retrait de ${sum} FCFA attend votre accord dans vos opérations en attente.`,
      en: `A withdrawal of ${sum} FCFA is waiting for you among your pending transactions.`,
      ar: `سحب بقيمة \u2066${sum} FCFA\u2069 ينتظر موافقتك في عملياتك المعلقة.`,
    },
    scene: 'market',
    destination: page('/NotificationPath'),
  });
});
