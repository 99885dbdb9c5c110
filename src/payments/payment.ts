import { err } from 'neverthrow';
import { performAction } from '@/api/actions';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import { dropRefusedCode } from '@/app-state/secret-code';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { formattedPath, isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import type { ActionResponseDTO } from '@/entities/actions';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';
import { S } from '@/l10n/texts';
import { openDestination, openPage } from '@/navigation/destinations';
import { navigateByName } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { preloadPage } from '@/navigation/router/page-view';
import { backSteps } from '@/navigation/router/router';
import { Signal } from '@/navigation/signals';
import { paymentSent, paymentTold } from './left-payment';

interface Payment extends ActionParams {
  /** What the customer has confirmed: however often they tap, it is one payment. */
  of: object;
  /** Goes with every request of the payment, also with the one that confirms it as a second of its kind. */
  always?: JsonMap;
  /** The server takes no second payment of the kind, and the customer has read so. */
  onTwinRefused?: () => void;
}

let underWay: object | undefined;
let request: Promise<unknown> | undefined;

export const isPaying = (): boolean => underWay !== undefined;

/** Shows whoever confirms during a payment that it still waits, and says afterwards when theirs was another one. */
export async function waitForPayment(confirmed: Payment['of']): Promise<void> {
  const isAnother = underWay !== confirmed;
  if (request) await messenger.whileLoading(request);
  if (isAnother) await tell({ description: S.error_other_payment });
}

/**
 * Carries a payment out, from its request to the page that its answer leads to. Until then no other payment begins,
 * wherever it is asked for: a further tap only shows that this one still waits.
 */
export async function pay(payment: Payment): Promise<void> {
  if (underWay) return waitForPayment(payment.of);
  underWay = payment.of;
  try {
    await carryOut(payment);
  } finally {
    underWay = undefined;
  }
}

async function carryOut(payment: Payment): Promise<void> {
  const answer = await send(payment);
  if (answer.isErr()) return tellFailure(answer.error);
  if (answer.value.showConfirmDialog) return askForSecond(payment, answer.value);
  if (!answer.value.destination?.routeName) return tellUnknown();
  showNewBalances();
  // The payment is over: a slow page mustn't hold the next one up.
  void showResult(answer.value);
}

async function send({ path, body, always }: Payment): Promise<Outcome<ActionResponseDTO>> {
  // The only case in which it is certain that nothing has left the phone.
  if (!navigator.onLine) return err(new RemoteException('network'));
  const sent = performAction({ path, body: { ...body, ...always } });
  request = sent;
  paymentSent();
  const answer = await messenger.whileLoading(sent);
  request = undefined;
  if (answer.isOk() || !mayHavePassed(answer.error)) paymentTold();
  return answer;
}

/** The server has just carried out the same payment: the customer says whether this is to be a second one. */
async function askForSecond(payment: Payment, { screenData, dialogConfirmAction }: ActionResponseDTO) {
  const isConfirmed = await messenger.showDialog<boolean>({
    title: screenData?.title,
    description: screenData?.description,
    negativeButtonText: S.label_cancel,
    negativeCallback: (close) => close(false),
    ...(dialogConfirmAction && {
      positiveButtonText: S.label_continue,
      positiveCallback: (close) => close(true),
    }),
  });
  if (!dialogConfirmAction) return payment.onTwinRefused?.();
  const { path, body } = dialogConfirmAction;
  const identicalTransactionRequest = {
    ...requestOfSecond(body?.identicalTransactionRequest, payment.body?.secret_identical),
    action: isConfirmed ? 'CONFIRM_TRANSACTION' : 'REJECT_TRANSACTION',
  };
  const second = { ...payment, path, body: { ...body, identicalTransactionRequest } };
  if (isConfirmed) return carryOut(second);
  const answer = await send(second);
  // Whatever became of the refusal: nothing was paid.
  paymentTold();
  return answer.match(goOn, () => {});
}

/** The server's own copy of the code may be encrypted for one use: the places of its keys take their place again. */
function requestOfSecond(request: unknown, places: unknown): JsonMap {
  if (!isMap(request)) return {};
  return 'secret' in request && places ? { ...request, secret: places, position: places } : request;
}

const WEB_PAGE = '/InAppWebViewPage';

function goOn(answer: ActionResponseDTO): void {
  const { destination } = answer;
  if (!destination?.routeName) return;
  const route = formattedPath(destination.routeName);
  if (route === WEB_PAGE) openDestination(destination);
  else navigateByName(route, answer);
}

/** Where the page that the answer names can't be shown, because the app has none or can't load it, a dialog tells. */
async function showResult(answer: ActionResponseDTO): Promise<void> {
  const route = formattedPath(answer.destination?.routeName ?? '');
  const stepsBefore = backSteps();
  goOn(answer);
  const isOpen = backSteps() !== stepsBefore;
  if (route === WEB_PAGE || (isOpen && (await canLoad(route)))) return;
  const {
    title,
    subtitle,
    description = subtitle,
  } = answer.transactionStatusDataBottomSheet ?? answer.screenData ?? {};
  await (isBlank(title) ? tellUnknown() : tell({ title, description }));
}

const canLoad = (route: string) =>
  preloadPage(route).then(
    () => true,
    () => false,
  );

async function tellFailure(failure: AppException): Promise<void> {
  dropRefusedCode(failure);
  if (mayHavePassed(failure)) return tellUnknown();
  await tell({ title: S.title_empty_state_error, description: messageOf(failure) });
}

const tell = (texts: { title?: string; description?: string }) =>
  messenger.showDialog({
    staysOnTapBeside: true,
    ...texts,
    positiveButtonText: S.label_ok,
    positiveCallback: (close) => close(),
  });

/**
 * No answer came, none that can be read, one from a server in between that has lost the operator's, or one that came
 * after the customer's session had ended.
 */
function mayHavePassed(failure: AppException): boolean {
  if (failure.type !== 'remote') return true;
  const { kind, httpStatus = 0, serverError } = failure;
  if (['timeout', 'unknown', 'cancellation'].includes(kind) || httpStatus === 502 || httpStatus === 504)
    return true;
  return httpStatus >= 500 && !serverError?.businessCode && !serverError?.message;
}

/** Nobody can say yet whether the payment went through: the customer may look it up. */
export async function tellUnknown(): Promise<void> {
  showNewBalances();
  const looksItUp = await messenger.showDialog<boolean>({
    // An impatient tap must not send this away unread, and leave the next one to "Confirm".
    staysOnTapBeside: true,
    title: S.title_payment_unknown,
    description: S.label_payment_unknown,
    positiveButtonText: session.token ? S.label_check_history : undefined,
    positiveCallback: (close) => close(true),
    negativeButtonText: S.label_close,
    negativeCallback: (close) => close(),
  });
  paymentTold();
  if (looksItUp) openPage({ routeName: '/DashboardPage', index: 1, screenName: 'MY_WALLET' });
}

/** The pages behind this one have the new balance and the payment when the customer comes back to them. */
export function showNewBalances(): void {
  refreshPage(Signal.home);
  refreshPage(Signal.walletData);
}
