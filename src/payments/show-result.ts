import { session } from '@/api/session';
import { formattedPath, isBlank, plainText } from '@/core/text';
import { type DialogOptions, messenger } from '@/design/feedback/messenger';
import type { ActionResponseDTO } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { openDestination, openPage } from '@/navigation/destinations';
import { myTransactionPageDeepLink } from '@/navigation/links/link-arguments';
import { navigateByName } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { preloadPage } from '@/navigation/router/page-view';
import { backSteps } from '@/navigation/router/router';
import { Signal } from '@/navigation/signals';
import { mayBeOnLine, paymentTold, toldLater } from './left-payment';

const WEB_PAGE = '/InAppWebViewPage';
const FAILED_PAGE = '/SubscriptionFailedPage';
const SUCCESS_PAGE = '/SubscriptionSuccessPage';
const RESULT_PAGES = [SUCCESS_PAGE, FAILED_PAGE, '/TransactionStatusPagePath'];

/** What closes sooner than this, without a tap, hasn't been read: Back was meant for the wait before it. */
const TIME_TO_NOTICE = 1_000;
/** A session that ends sooner than this takes the result along unread. */
const TIME_TO_READ = 5_000;
/** After this a payment no longer waits for its result pages: a dialog can tell too. */
const TIME_TO_LOAD = 10_000;

const after = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

const canLoad = (route: string) =>
  preloadPage(route).then(
    () => true,
    () => false,
  );

export const loadResultPages = (): Promise<unknown> =>
  Promise.race([Promise.all(RESULT_PAGES.map(canLoad)), after(TIME_TO_LOAD)]);

/** Ends when what has just been opened is on screen. An app in the background has no frames: it waits. */
export const painted = (): Promise<unknown> =>
  new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));

export function followAnswer(answer: ActionResponseDTO): void {
  const { destination } = answer;
  if (!destination?.routeName) return;
  const route = formattedPath(destination.routeName);
  if (route === WEB_PAGE) openDestination(destination);
  else navigateByName(route, answer);
}

/** Opens the page that the answer names. Where there is none, or the customer doesn't get to see it, a dialog tells. */
export async function showResult(answer: ActionResponseDTO, succeedsWithoutPage = false): Promise<void> {
  const name = answer.destination?.routeName;
  const route = name ? formattedPath(name) : '';
  if (route === WEB_PAGE) {
    // The paying is still to come, on that page.
    paymentTold();
    return followAnswer(answer);
  }
  return showPage(route, answer, wordsOf(answer, route, succeedsWithoutPage));
}

/** The same for a payment that has ended well without an answer of the server, on a web page. */
export const showSuccess = (screenData: ActionResponseDTO['screenData']): Promise<void> =>
  showPage(SUCCESS_PAGE, { screenData }, wordsOf({ screenData }, SUCCESS_PAGE, true));

async function showPage(route: string, answer: ActionResponseDTO, words: Words | undefined): Promise<void> {
  const told = toldLater();
  const tellInWords = () => (words ? tell(words).then(told) : tellUnknown(told));
  const { token } = session;
  const stepsBefore = backSteps();
  if (route) navigateByName(route, answer);
  const steps = backSteps();
  if (steps === stepsBefore || !(await canLoad(route))) return tellInWords();
  return untilRead({ token, told, tellInWords, title: words?.title, isClosed: () => backSteps() < steps });
}

interface ShownResult {
  token?: string;
  told: () => void;
  /** For whoever didn't get to see it. */
  tellInWords: () => Promise<void>;
  title?: string;
  isClosed?: () => boolean;
}

/** Stays with a result that has just been opened: where it goes before it can have been read, words tell. */
export async function untilRead(result: ShownResult): Promise<void> {
  const { token = session.token, told, tellInWords, title = S.label_check_history, isClosed } = result;
  const isGone = () => isClosed?.() || session.token !== token;
  await painted();
  if (isGone()) return tellInWords();
  told();

  const tapped = new Promise<true>((resolve) =>
    addEventListener('click', () => resolve(true), { capture: true, once: true }),
  );
  if (await Promise.race([tapped, after(TIME_TO_NOTICE)])) return;
  if (isGone() && session.token === token)
    return messenger.showSnackbar({ message: plainText(title), sign: 'note', duration: TIME_TO_READ });
  if (!isGone() && (await Promise.race([tapped, after(TIME_TO_READ - TIME_TO_NOTICE)]))) return;
  if (session.token !== token) await tellInWords();
}

type Words = Pick<DialogOptions, 'title' | 'description'>;

/** Nothing for an answer that doesn't say how the payment has ended. */
function wordsOf(answer: ActionResponseDTO, route: string, succeedsWithoutPage: boolean): Words | undefined {
  const { subscriptionStatus: status, transactionStatusDataBottomSheet, screenData } = answer;
  const { title, subtitle, ...texts } = transactionStatusDataBottomSheet ?? screenData ?? {};
  const description = [texts.description, subtitle].find((text) => !isBlank(text));
  if (!isBlank(title)) return { title, description };
  if (status === 'BLOCKED' || [FAILED_PAGE, '/TcmppPaymentFailedPagePath'].includes(route))
    return { title: S.title_empty_state_error, description: description ?? S.general_error };
  if (status === 'SUCCESS' || succeedsWithoutPage) return { title: S.title_operation_done, description };
}

/** A dialog that neither an impatient tap nor a Back pressed just before sends away unread. */
async function insist(dialog: DialogOptions<boolean>): Promise<boolean> {
  const since = performance.now();
  const choice = await messenger.showDialog({ staysOnTapBeside: true, ...dialog });
  if (choice !== undefined) return choice;
  return performance.now() - since < TIME_TO_NOTICE && insist(dialog);
}

export async function tell(words: Words): Promise<void> {
  await insist({ ...words, positiveButtonText: S.label_ok, positiveCallback: (close) => close(true) });
}

/** Nobody can say yet whether the payment went through: the customer may look it up. */
export async function tellUnknown(told = toldLater()): Promise<void> {
  showNewBalances();
  const looksItUp = await insist({
    title: S.title_payment_unknown,
    description: S.label_payment_unknown,
    positiveButtonText: session.token ? S.label_check_history : undefined,
    positiveCallback: (close) => close(true),
    negativeButtonText: S.label_close,
    negativeCallback: (close) => close(false),
  });
  told();
  if (looksItUp) (mayBeOnLine() ? askWhichHistory : showHistory)();
}

/** Whoever looks for the line's credit in the wallet's history finds nothing, and pays again. */
function askWhichHistory(): void {
  void messenger.showDialog({
    title: S.label_check_history,
    description: S.label_which_history,
    positiveButtonText: S.label_my_line_navigation_bottom,
    positiveCallback: (close) => {
      close();
      openPage({ routeName: '/DashboardPage', index: 2 });
      openPage(myTransactionPageDeepLink(session.msisdn));
    },
    negativeButtonText: S.label_my_wallet_navigation_bottom,
    negativeCallback: (close) => {
      close();
      showHistory();
    },
  });
}

export const showHistory = (): void =>
  openPage({ routeName: '/DashboardPage', index: 1, screenName: 'MY_WALLET' });

/** The pages behind this one have the new balance and the payment when the customer comes back to them. */
export function showNewBalances(): void {
  refreshPage(Signal.home);
  refreshPage(Signal.walletData);
  refreshPage(Signal.lineData);
}
