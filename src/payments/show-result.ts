import { setCustomScreensBody } from '@/api/custom-screens-body';
import { onCustomerChanged, session } from '@/api/session';
import { readableNumber } from '@/core/phone-numbers';
import { isBlank, plainText } from '@/core/text';
import { type DialogOptions, messenger } from '@/design/feedback/messenger';
import { type ActionResponseDTO, refusalIn } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { openDestination, openPage } from '@/navigation/destinations';
import { myTransactionPageDeepLink } from '@/navigation/links/link-arguments';
import { navigateByName } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { preloadPage } from '@/navigation/router/page-view';
import { backSteps, closePage, followTopPage, topPageKey } from '@/navigation/router/router';
import { Signal } from '@/navigation/signals';
import { type Payer, payerOfNow, type Told } from './left-payment';
import { FAILED_PAGE, type Meaning, mayBePaid, meaningOf, pageOf, SUCCESS_PAGE } from './meaning';

/*
 * What the customer is told of a payment. Until it counts as told, whoever leaves the app hears of it at its next start.
 *
 * | how it ended                                | told by                                         | counts as told    |
 * | ------------------------------------------- | ----------------------------------------------- | ----------------- |
 * | refused                                     | a dialog                                        | at once           |
 * | the same payment was just made              | the question about a second one                 | at once           |
 * | it goes on at a web page                    | that page                                       | at once           |
 * | yes or no, with a page; a yes without       | the page. Left or covered within a second:      | after that second |
 * |                                             | a note. Gone with the session soon: a dialog,   | or by its button  |
 * |                                             | once the payer has signed in again              |                   |
 * | a no without a page, or it can't load       | a dialog                                        | after its button  |
 * | unknown                                     | a dialog that leads to the history              | after its button  |
 * | on a page that pays itself                  | that page, as above. Where it isn't in front by | as above          |
 * |                                             | then: a dialog, in the page's words             |                   |
 *
 * Where money has moved, or may have, nothing is left open that would pay again. Whoever has begun something else
 * meanwhile finds it again below the result.
 */

const RESULT_PAGES = [SUCCESS_PAGE, FAILED_PAGE, '/TransactionStatusPagePath'];

/** What is left sooner than this hasn't been read, but by its own buttons: Back was meant for the wait before it. */
const TIME_TO_NOTICE = 1_000;
/** Nobody aims at a button that has only just come: until then, a tap was meant for the wait or the keypad. */
const TIME_TO_AIM = 600;
/** A session that ends this soon after takes the result along unread. */
const TIME_TO_READ = 5_000;
/** After this a payment no longer waits for its result pages: a dialog can tell too. */
const TIME_TO_LOAD = 10_000;

const after = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

const canLoad = (route: string) =>
  preloadPage(route).then(
    () => true,
    () => false,
  );

/** Answers whether a dialog can tell how a payment has ended: without it, none is sent. */
export const loadDialogs = (): Promise<boolean> =>
  Promise.race([
    import('@/design/feedback/dialog').then(
      () => true,
      () => false,
    ),
    after(TIME_TO_LOAD).then(() => false),
  ]);

export const loadResultPages = (): Promise<unknown> =>
  Promise.race([Promise.all([loadDialogs(), ...RESULT_PAGES.map(canLoad)]), after(TIME_TO_LOAD)]);

/** Ends when what has just been opened is on screen. An app in the background has no frames: it waits. */
export const painted = (): Promise<unknown> =>
  new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));

/** Ends when what is on screen now could be noticed, also by whoever has put the phone away meanwhile. */
const noticed = (): Promise<unknown> => after(TIME_TO_NOTICE).then(painted);

/** Ends when somebody could aim at what has just been opened. */
export const aimed = (): Promise<unknown> => painted().then(() => after(TIME_TO_AIM));

interface Where {
  /** When the payment was confirmed. */
  confirmedAt?: number;
  /** The customer does something else by now, and goes on with it after the result. */
  isUnasked?: boolean;
  /** Closes the page that was paid on, where leaving the result doesn't. */
  leave?: () => void;
}

/**
 * Opens the page that the answer names. Where there is none, or the customer doesn't get to see it, a dialog tells.
 * `done` is what an answer that leads nowhere and says nothing means; without it, nobody knows.
 */
export async function showResult(
  answer: ActionResponseDTO,
  done: string | undefined,
  told: Told = () => [],
  { confirmedAt, isUnasked, leave }: Where = {},
): Promise<void> {
  const { destination, transactionStatusDataBottomSheet } = answer;
  const meaning = meaningOf(answer);
  const route = pageOf(answer);
  if (destination && meaning === 'elsewhere') {
    told();
    return openDestination(destination, { confirmedAt });
  }
  // The page that was paid on is done with: it mustn't wait below a dialog, ready to pay again.
  const isPaid = !route && meaning === 'done';
  const given = Object.entries(transactionStatusDataBottomSheet ?? {}).filter(([, value]) => value);
  const texts: typeof answer.screenData = { ...answer.screenData, ...Object.fromEntries(given) };
  let shown = answer;
  if (isPaid) shown = { ...answer, screenData: { ...texts, title: texts.title || done } };
  const isRefused = meaning === 'refused';
  if (isRefused) {
    refreshPage(Signal.notDone);
    shown = { ...answer, subscriptionStatus: 'BLOCKED', screenData: refusalIn(answer) };
  }
  const result = { told, words: wordsOf(shown, meaning, done) };
  const where = { isUnasked, leave: isRefused ? undefined : leave };
  return showPage(isPaid ? SUCCESS_PAGE : route, shown, result, where);
}

/** The same for a payment that has ended well without an answer of the server, on a web page. */
export const showSuccess = (screenData: ActionResponseDTO['screenData'], told: Told): Promise<void> =>
  showPage(SUCCESS_PAGE, { screenData }, { told, words: wordsOf({ screenData }, 'done') });

async function showPage(
  route: string,
  answer: ActionResponseDTO,
  result: Result,
  { isUnasked, leave = () => {} }: Where = {},
): Promise<void> {
  const payer = payerOfNow();
  const steps = backSteps();
  if (route) navigateByName(route, answer, { isUnasked });
  const page = backSteps() > steps && topPageKey();
  const isInFront = followTopPage();
  const isShown = page && (await canLoad(route));
  if (isUnasked || !isShown) leave();
  if (isShown) return untilRead({ ...result, isInFront });
  if (page) closePage(page);
  return tellEnding(result.words, result.told, payer);
}

interface Result {
  told: Told;
  /** For whoever didn't get to see it. */
  words: Words;
}

/** Stays with a result that a page has just shown: where it isn't in front long enough to be read, words tell. */
export async function untilRead({
  told,
  words,
  isInFront,
}: Result & { isInFront: () => boolean }): Promise<void> {
  const payer = payerOfNow();
  await painted();
  if (!isInFront()) return tellEnding(words, told, payer);
  const stayed = noticed().then(isInFront);
  // A button says nothing about an unknown among the endings: who misses that pays again.
  if (await (words.isOpen ? stayed : Promise.race([stayed, answered(isInFront)]))) {
    const lines = told();
    await after(TIME_TO_READ);
    if (payer.hasLeft()) await tellEnding({ ...words, lines }, undefined, payer);
  } else if (words.isOpen || payer.hasLeft()) {
    await tellEnding(words, told, payer);
  } else {
    const message = [words.title, words.description].map(plainText).filter(Boolean).join('\n');
    messenger.showSnackbar({ message, sign: 'note', duration: TIME_TO_READ });
    await noticed();
    told();
  }
}

/** Ends when the customer presses one of the buttons at the foot of the result, having seen it. */
async function answered(isInFront: () => boolean): Promise<true> {
  await after(TIME_TO_AIM);
  return new Promise((resolve) => {
    const onClick = ({ target }: Event) => {
      if (isInFront() && target instanceof Element && target.closest('[data-bottom-bar] button'))
        resolve(true);
    };
    const signal = AbortSignal.timeout(TIME_TO_NOTICE);
    document.addEventListener('click', onClick, { capture: true, signal });
  });
}

export interface Words extends Pick<DialogOptions, 'title' | 'description'> {
  /** Nobody can say yet whether all of it went through: the customer may look it up. */
  isOpen?: boolean;
  /** Those that `told` has given, where it was called before. */
  lines?: string[];
}

export const unknownEnding = (): Words => ({
  title: S.title_payment_unknown,
  description: S.label_payment_unknown,
  isOpen: true,
});

function wordsOf(answer: ActionResponseDTO, meaning: Meaning, done?: string): Words {
  const { transactionStatusDataBottomSheet, screenData } = answer;
  const { title, subtitle, ...texts } = transactionStatusDataBottomSheet ?? screenData ?? {};
  const description = [texts.description, subtitle].find((text) => !isBlank(text));
  if (!isBlank(title)) return { title, description };
  if (meaning === 'refused')
    return { title: S.title_operation_not_done, description: description ?? S.general_error };
  if (meaning === 'done' || done) return { title: done ?? S.title_operation_done, description };
  return unknownEnding();
}

/** A dialog that neither impatient taps nor a Back pressed just before send away unread. */
async function insist(dialog: DialogOptions<boolean>, payer: Payer): Promise<boolean | undefined> {
  if (payer.hasLeft()) return;
  let since = Promise.resolve(Number.NaN);
  const takesTapsAfter = () => {
    since = painted().then(() => performance.now());
    return aimed();
  };
  const choice = await messenger.showDialog({ ...dialog, takesTapsAfter });
  if (choice !== undefined || payer.hasLeft()) return choice;
  const time = performance.now() - (await since);
  if (time >= TIME_TO_NOTICE) return false;
  // It was never drawn, as its script can't be loaded: the network may need a while.
  if (Number.isNaN(time)) await after(TIME_TO_READ);
  return insist(dialog, payer);
}

/** Of two dialogs that came at once, a screen reader would miss one, and the focus would go to the page behind them. */
let lastEnding: Promise<unknown> = Promise.resolve();

/**
 * Tells wherever the customer is, one ending after the other. Whoever holds the phone after them hears nothing: what has
 * `told` is told at the payer's next start, all else when they have signed in again.
 */
export async function tellEnding(words: Words, told?: Told, payer = payerOfNow()): Promise<void> {
  const { isOpen, lines, ...texts } = words;
  const read = lastEnding.then(() =>
    insist(
      {
        ...texts,
        positiveButtonText: isOpen ? session.token && S.label_check_history : S.label_ok,
        positiveCallback: (close) => close(true),
        negativeButtonText: isOpen ? S.label_close : undefined,
        negativeCallback: (close) => close(false),
      },
      payer,
    ),
  );
  lastEnding = read;
  const choice = await read;
  if (choice === undefined) {
    if (!told) whenBack(payer, () => tellEnding(words));
    return;
  }
  const mayHaveIt = told?.() ?? lines;
  if (isOpen && choice) void checkHistory(new Set(mayHaveIt));
}

/**
 * No money has moved. The end of the session may be why: its payer hears that at once, not only when they are back, unless
 * somebody else has signed in.
 */
export const tellRefusal = (words: Words, payer: Payer): Promise<void> =>
  tellEnding(words, undefined, payer.hasSuccessor() ? payer : payerOfNow());

function whenBack({ msisdn }: Payer, then: () => unknown): void {
  const stop = onCustomerChanged(() => {
    if (!session.token || session.msisdn !== msisdn) return;
    stop();
    then();
  });
}

export function tellUnknown(told: Told, confirmedAt?: number): Promise<void> {
  showNewBalances({ confirmedAt });
  return tellEnding(unknownEnding(), told);
}

/** Gives the place of the button that was pressed, the first one being 0. */
const choose = (title: string, [first, second]: string[], description?: string) =>
  messenger.showDialog<number>({
    title,
    description,
    positiveButtonText: first,
    positiveCallback: (close) => close(0),
    negativeButtonText: second,
    negativeCallback: (close) => close(1),
  });

/** Whoever looks for the line's credit in the wallet's history finds nothing, and pays again. */
async function checkHistory(mayHaveIt: Set<string>): Promise<void> {
  const lines = [...mayHaveIt];
  if (!lines.length) return showHistory();
  const myLine = S.label_my_line_navigation_bottom;
  const kinds = [myLine, S.label_my_wallet_navigation_bottom];
  const kind = await choose(S.label_check_history, kinds, S.label_which_history);
  if (kind === 1) return showHistory();
  if (kind !== 0) return;
  const line = lines.length > 1 ? await choose(myLine, await Promise.all(lines.map(readableNumber))) : 0;
  if (line === undefined) return;
  openPage({ routeName: '/DashboardPage', index: 2 });
  openPage(myTransactionPageDeepLink(lines[line]));
}

export const showHistory = (): void =>
  openPage({ routeName: '/DashboardPage', index: 1, screenName: 'MY_WALLET' });

/**
 * The pages behind this one have the new balance and the payment when the customer comes back to them. Where money has
 * moved, or may have, what was chosen for it is gone from those that were open when they confirmed it.
 */
export function showNewBalances({ mayBePaid = true, confirmedAt }: Balances): void {
  refreshPage(Signal.home);
  refreshPage(Signal.walletChanged);
  refreshPage(Signal.lineChanged);
  if (mayBePaid) refreshPage(Signal.done, { refresh: true, confirmedAt });
}

interface Balances {
  mayBePaid?: boolean;
  confirmedAt?: number;
}

const shown = new WeakSet<object>();

/**
 * Has the open pages show what an operation has changed: after a payment every balance, otherwise what its answer names.
 * A payment sees to that when it ends. Its last page, which does for all others, then finds it done.
 */
export function showChanges(answer: ActionResponseDTO, payment?: Pick<Balances, 'confirmedAt'>): void {
  const { lastPassRequest, buttonSecondary } = answer.screenData ?? {};
  const { destination = {} } = buttonSecondary ?? {};
  if (shown.has(destination)) return;
  shown.add(destination);
  // First, as the pages ask with it.
  if (lastPassRequest) void setCustomScreensBody({ screenNames: [], body: {}, ...lastPassRequest });
  if (payment) showNewBalances({ ...payment, mayBePaid: mayBePaid(answer) });
  else {
    if (destination.refreshMyLine) refreshPage(Signal.lineChanged);
    if (destination.refreshMyWallet) refreshPage(Signal.walletChanged);
  }
}
