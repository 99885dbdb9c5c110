import { err, ok } from 'neverthrow';
import { performPayment } from '@/api/actions';
import { messageOf } from '@/api/error-messages';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import type { ActionResponseDTO } from '@/entities/actions';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { confirmedAt, leaveConfirmation, nameOfPayment } from './confirmations';
import { type Payer, payerOfNow, type Told } from './left-payment';
import { followNewPages } from './open-pages';
import { type Ending, notSent, sendPayment } from './send-payment';
import {
  aimed,
  loadDialogs,
  loadResultPages,
  showChanges,
  showNewBalances,
  showResult,
  tellEnding,
  tellRefusal,
  tellUnknown,
} from './show-result';

export { type Ending, tellUnknown };

export interface Payment extends ActionParams {
  /** What the customer has confirmed: however often they tap, it is one payment. */
  of: object;
  /** Goes with every request of the payment, also with the one that confirms it as a second of its kind. */
  always?: JsonMap;
  /** Adds to the body what has to be fetched first. Where it fails, nothing is sent. */
  prepare?: () => Promise<Outcome<JsonMap>>;
  /** What an answer that leads nowhere and says nothing means for this operation. Without it, that is an unknown. */
  done?: string;
  /** Money has moved, or may have. Called before that is told: the moment to close a page that could pay again. */
  onSpent?: () => void;
  /** No money has moved. Called before the customer reads why; where it tells that itself, it gives the end of that. */
  onRefused?: (failure: AppException) => Promise<unknown> | undefined;
  /** The server takes no second payment of the kind, and the customer has read so. */
  onTwinRefused?: () => void;
}

let underWay: object | undefined;
let request: Promise<unknown> | undefined;

export const isPaying = (): boolean => underWay !== undefined;

/** Shows whoever confirms during a payment that it still waits, and says afterwards when theirs was another one. */
export async function waitForPayment(confirmed: Payment['of']): Promise<void> {
  const isAnother = underWay !== confirmed;
  if (request) await messenger.cover(request, 'hides');
  if (isAnother) await tellEnding({ title: nameOfPayment(confirmed), description: S.error_other_payment });
}

/** Until the work has ended no other payment begins, wherever it is asked for: a tap only shows that it still waits. */
async function alone<Value>(confirmed: object, work: () => Promise<Value>): Promise<Value | undefined> {
  if (underWay) return void (await waitForPayment(confirmed));
  underWay = confirmed;
  try {
    return await work();
  } finally {
    underWay = undefined;
    request = undefined;
  }
}

/** Carries a payment out, from its request to the page that its answer leads to. */
export const pay = (payment: Payment): Promise<void> => alone(payment.of, () => carryOut(payment));

type Requests<Answer> = (() => Promise<Outcome<Answer>>)[];

interface PaymentsOnPage<Answer> {
  /** What the customer has confirmed. It is sent once for good, unless every request of it was refused. */
  of: object;
  /**
   * Asked for once no other payment can begin. All leave at once, each with the headers of `requestId()`, as
   * `performPayment` has them. Where there are none, nothing has happened.
   */
  requests: () => Requests<Answer> | Promise<Requests<Answer>>;
  /** Hears of each as it ends, with its place among the requests. */
  onEnded?: (ending: Ending<Answer>, index: number) => void;
  /** Whether money has moved, or may have, with this answer. It always may, unless the answers tell. */
  mayBePaid?: (answer: Answer) => boolean;
  /** Has the customer read the endings, wherever they are by now, and calls `told` then: see `untilRead`. */
  tell: (endings: Ending<Answer>[], told: Told) => Promise<unknown>;
}

const spent = new WeakSet<object>();

/**
 * For a page that shows the wait and the endings itself, "unknown" among them: one payment for each recipient, or the
 * step of a service. Gives the endings in the order of the requests; nothing when it has sent nothing.
 */
export async function payOnPage<Answer>(
  payments: PaymentsOnPage<Answer>,
): Promise<Ending<Answer>[] | undefined> {
  const { of, requests, onEnded, mayBePaid = () => true, tell } = payments;
  if (spent.has(of)) return;
  return alone(of, async () => {
    spent.add(of);
    const moment = confirmedAt(of);
    const payer = payerOfNow();
    const sendOne = async (send: Requests<Answer>[number], index: number) => {
      const ending = await sendPayment(send, payer);
      onEnded?.(ending, index);
      return ending;
    };
    const sent = Promise.resolve(requests()).then((all) => Promise.all(all.map(sendOne)));
    request = sent;
    const endings = await sent;
    const told = () => endings.flatMap((ending) => ending.told());
    const isRefused = endings.every(({ status }) => status === 'refused');
    if (isRefused) {
      spent.delete(of);
      told();
    }
    if (!endings.length || (isRefused ? payer.hasSuccessor() : payer.hasLeft())) return;
    if (!isRefused) {
      const isPaid = endings.some((ending) =>
        ending.status === 'answered' ? mayBePaid(ending.answer) : ending.status === 'unknown',
      );
      showNewBalances({ mayBePaid: isPaid, confirmedAt: moment });
      if (!isPaid) refreshPage(Signal.notDone);
    }
    void tell(endings, told);
    return endings;
  });
}

async function carryOut(payment: Payment): Promise<void> {
  const payer = payerOfNow();
  const hasMovedOn = followNewPages();
  const moment = confirmedAt(payment.of);
  const ending = await covered(prepareAndSend(payment, payer));
  const { told } = ending;
  if (ending.status === 'refused') {
    told();
    const explained = payment.onRefused?.(ending.failure);
    if (explained) return void (await explained);
    const words = { title: S.title_operation_not_done, description: messageOf(ending.failure) };
    if (!(await loadDialogs())) return messenger.showErrorSnackbar(words.description);
    return tellRefusal(words, payer);
  }
  if (payer.hasLeft()) return;
  if (ending.status === 'answered' && ending.answer.showConfirmDialog) {
    told();
    return askForSecond(payment, ending.answer);
  }
  payment.onSpent?.();
  const leave = () => leaveConfirmation(payment.of);
  if (ending.status !== 'answered') {
    leave();
    return tellUnknown(told, moment);
  }
  showChanges(ending.answer, { confirmedAt: moment });
  // The payment is over: a slow page mustn't hold the next one up.
  void showResult(ending.answer, payment.done, told, {
    confirmedAt: moment,
    isUnasked: hasMovedOn(),
    leave,
  });
}

/** Covers the app, also again for whoever has sent the cover away and taps once more. */
async function covered<Answer>(sent: Promise<Answer>): Promise<Answer> {
  request = sent;
  const answer = await messenger.cover(sent, 'hides');
  request = undefined;
  return answer;
}

async function prepareAndSend(
  { path, body, always, prepare }: Payment,
  payer: Payer,
): Promise<Ending<ActionResponseDTO>> {
  const [prepared] = await Promise.all([prepare?.() ?? ok({}), navigator.onLine && loadResultPages()]);
  if (prepared.isErr()) return notSent(prepared.error);
  const sent = { ...body, ...prepared.value, ...always };
  return sendPayment(() => performPayment({ path, body: sent }), payer);
}

/** The server has just carried out the same payment: the customer says whether this is to be a second one. */
async function askForSecond(payment: Payment, answer: ActionResponseDTO) {
  const payer = payerOfNow();
  const { isConfirmed, next } = await putQuestion(payment, answer);
  if (payer.hasLeft()) return;
  if (!next) return payment.onTwinRefused?.();
  if (isConfirmed) return carryOut({ ...payment, prepare: undefined, ...next });
  // No payment: whoever leaves the app meanwhile has nothing to hear of.
  const { path, body } = next;
  const rejected = await covered(performPayment({ path, body: { ...body, ...payment.always } }));
  if (rejected.isOk() && rejected.value.destination?.routeName)
    void showResult(rejected.value, S.title_operation_not_done);
}

/** Gives the request that tells the server of the customer's answer; none where no second payment is possible. */
async function putQuestion({ body: sent }: ActionParams, answer: ActionResponseDTO, whose?: string) {
  const { screenData, dialogConfirmAction } = answer;
  const isConfirmed = await messenger.showDialog<boolean>({
    title: screenData?.title,
    description: [whose, screenData?.description].filter(Boolean).join('\n'),
    takesTapsAfter: aimed,
    negativeButtonText: S.label_cancel,
    negativeCallback: (close) => close(false),
    ...(dialogConfirmAction && {
      positiveButtonText: S.label_continue,
      positiveCallback: (close) => close(true),
    }),
  });
  if (!dialogConfirmAction) return {};
  const { path, body } = dialogConfirmAction;
  const identicalTransactionRequest = {
    ...requestOfSecond(body?.identicalTransactionRequest, sent?.secret_identical),
    action: isConfirmed ? 'CONFIRM_TRANSACTION' : 'REJECT_TRANSACTION',
  };
  return { isConfirmed, next: { path, body: { ...body, identicalTransactionRequest } } };
}

let lastQuestion: Promise<unknown> = Promise.resolve();

/** One request of `payOnPage`, with the server's question about a second payment, if it puts one. `whose` names it there. */
export async function performWithQuestion(
  action: ActionParams,
  whose?: string,
): Promise<Outcome<ActionResponseDTO>> {
  const payer = payerOfNow();
  const answer = await performPayment(action);
  if (answer.isErr() || !answer.value.showConfirmDialog) return answer;
  // Several may be asked about at once. Those that are still to come name whom the customer pays, and how much.
  const question = lastQuestion.then(() =>
    payer.hasLeft() ? undefined : putQuestion(action, answer.value, whose),
  );
  lastQuestion = question;
  const answered = await question;
  if (!answered || payer.hasLeft()) return err(new RemoteException('unAuthenticated'));
  const { isConfirmed, next } = answered;
  if (next && isConfirmed) return performWithQuestion(next, whose);
  if (next) void performPayment(next);
  const { title, description: message = title } = answer.value.screenData ?? {};
  return err(new RemoteException('serverDefined', { fate: 'refused', serverError: { message } }));
}

/** The server's own copy of the code may be encrypted for one use: the places of its keys take their place again. */
function requestOfSecond(request: unknown, places: unknown): JsonMap {
  if (!isMap(request)) return {};
  return 'secret' in request && places ? { ...request, secret: places, position: places } : request;
}
