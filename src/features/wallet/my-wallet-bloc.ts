import { verifyWallet } from '@/api/access';
import { isGuest } from '@/app-state/access';
import { secretCode } from '@/app-state/secret-code';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import type { JsonMap } from '@/entities/codecs';
import type { VerifyWalletEntity } from '@/entities/verifications';
import { navigate } from '@/navigation/navigate';
import { type RefreshSignal, refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

interface MyWalletState {
  /** Absent until it is known, and while the customer is asked for the secret code. */
  modeWallet?: 'guest' | 'createWallet' | 'blocked' | 'open';
  /** The server's last word on the wallet. */
  wallet?: VerifyWalletEntity;
  failure?: AppException;
  /** What an open wallet's page is asked for with: the secret code among it. */
  params?: JsonMap;
}

/** Whoever presses Back twice in a row on the keypad leaves the wallet, not the app. */
const TIME_FOR_SECOND_BACK = 300;

const CLOSED: MyWalletState = { modeWallet: undefined, failure: undefined, params: undefined };

interface Tab {
  isShown: () => boolean;
  /** Another page lies over the dashboard. */
  isCovered: () => boolean;
  leave: () => void;
}

/** Decides what the customer may see of the wallet. */
export class MyWalletBloc extends Cubit<MyWalletState> {
  readonly #tab: Tab;
  #asksWhenUncovered = false;
  /** The code was typed for this opening of the wallet, not for something before it. */
  #isTyped = false;
  /** Back on the keypad has been pressed, and the tab changes in a moment. */
  #isLeaving = false;

  constructor(tab: Tab) {
    super({});
    this.#tab = tab;
  }

  /**
   * What is shown stays until the server has said otherwise. `refresh`: it no longer holds, as the customer has just got or
   * unlocked their wallet, or tries again after a failure.
   */
  verifyWallet = async ({ refresh = this.state.failure !== undefined }: RefreshSignal = {}) => {
    const isNewest = this.beginRequest();
    if (isGuest()) return this.emit({ ...CLOSED, modeWallet: 'guest' });
    if (refresh && this.state.modeWallet !== 'open') this.emit(CLOSED);
    const answer = await verifyWallet();
    if (!isNewest()) return;
    if (answer.isErr()) {
      const { modeWallet } = this.state;
      if (!modeWallet || modeWallet === 'guest') this.emit({ ...CLOSED, failure: answer.error });
      // An open wallet is loaded again all the same: it says itself when it may be out of date. Without a code, it
      // would be refused and lead here again.
      else if (modeWallet === 'open' && secretCode.current()) refreshPage(Signal.walletChanged);
      return;
    }
    const wallet = answer.value;
    if (!wallet.verify) this.emit({ ...CLOSED, wallet, modeWallet: 'createWallet' });
    else if (wallet.blocked) this.emit({ ...CLOSED, wallet, modeWallet: 'blocked' });
    else {
      const code = secretCode.current();
      if (code) {
        this.#isTyped = false;
        this.#openWith(code);
      } else this.#askForCode();
    }
  };

  /**
   * The page was refused, and with it the code. Where it had never come, whoever has typed the code for it reads why
   * before they are asked again: another code may not help.
   */
  refused = (failure: AppException, hasCome: boolean): void => {
    if (this.#isTyped && !hasCome) this.emit({ ...CLOSED, failure });
    else void this.verifyWallet();
  };

  #askForCode(): void {
    this.emit(CLOSED);
    // Whoever has gone on to another tab meanwhile is asked when they come back.
    if (this.#isLeaving || !this.#tab.isShown()) return;
    this.#asksWhenUncovered = true;
    // The page over it may be the keypad: one is enough.
    if (this.#tab.isCovered()) return;
    navigate('/PinPadPagePath', {}, (typed) => {
      this.#asksWhenUncovered = false;
      // A check that is still under way would ask once more.
      this.dropRequest();
      this.#isTyped = Object.keys(typed).length > 0;
      if (this.#isTyped) this.#openWith(secretCode.current() ?? typed);
      else {
        this.#isLeaving = true;
        setTimeout(() => {
          this.#isLeaving = false;
          if (this.#tab.isShown()) this.#tab.leave();
        }, TIME_FOR_SECOND_BACK);
      }
    });
  }

  /** The keypad has waited for the pages over the tab to close, or a link has closed it. */
  uncovered = (): void => {
    if (this.#asksWhenUncovered) void this.verifyWallet();
    this.#asksWhenUncovered = false;
  };

  #openWith(code: JsonMap): void {
    const wasOpen = this.state.modeWallet === 'open';
    this.emit({ modeWallet: 'open', failure: undefined, params: { screenName: 'MY_WALLET', ...code } });
    // A page that has just been opened reads everything anyway.
    if (wasOpen) refreshPage(Signal.walletChanged);
  }

  /** The secret code is no longer held, or has changed. Only whoever looks at the open wallet is led away. */
  lock = (): void => {
    if (this.state.modeWallet !== 'open') return;
    this.dropRequest();
    this.emit(CLOSED);
    if (!this.#tab.isShown()) return;
    this.#asksWhenUncovered = this.#tab.isCovered();
    if (!this.#asksWhenUncovered) this.#tab.leave();
  };
}
