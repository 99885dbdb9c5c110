import type { ReactNode } from 'react';
import { Cubit } from '@/core/cubit';
import { S } from '@/l10n/texts';
import type { DialogProps } from './dialog';

type Close<Result> = (result?: Result) => void;

export type SnackbarOptions = {
  message?: string;
  /** Shown in place of `message`. */
  content?: ReactNode;
  /** A dark one: the message is white on it. */
  backgroundColor?: string;
  /** The sign before `message`, with its colours. A note has none, and stands out from the page in both themes. */
  sign?: 'error' | 'success' | 'note';
  /** Adds a cross that sends it away before its time. */
  closable?: boolean;
  /** In milliseconds. Without it, 2 seconds for a success, and for all else the time that its text needs. */
  duration?: number;
};

export type DialogOptions<Result = void> = {
  title?: string;
  description?: string;
  positiveButtonText?: string;
  /** The callback closes the dialog, which is all that a button without one does. */
  positiveCallback?: (close: Close<Result>) => void;
  negativeButtonText?: string;
  negativeCallback?: (close: Close<Result>) => void;
  /** For what must be read: no tap beside it closes it, and none on its buttons before this ends. Called once it is drawn. */
  takesTapsAfter?: () => Promise<unknown>;
  /** Puts texts right that couldn't wait for an answer, while the dialog is open. */
  corrected?: Promise<Pick<DialogProps, 'description' | 'positiveButtonText'>>;
};

// States are compared field by field: `id` comes first, so that no two pieces of content ever are.
type Messages = {
  snackbar?: { id: number } & SnackbarOptions;
  dialogs: ({ id: number } & DialogProps)[];
  /** The waits that block the screen. */
  loadings: { id: number; back: Back; close: () => unknown }[];
};

/**
 * Makes the phone's Back button call `close` while something is open, which stays if that answers `false`.
 * Answers with the function to call once that has closed, whoever closed it.
 */
export type HoldBackButton = (close: () => unknown) => () => void;

/**
 * While the app is covered, Back
 * - "callsOff" what only asks: there is no answer then, and the customer may begin something else;
 * - "waits" for what is sent: it can't be taken back, and what follows must not surprise the customer elsewhere;
 * - "hides" the cover alone: for pages that load, and for payments, which tell how they ended wherever the customer is.
 */
export type Back = 'callsOff' | 'waits' | 'hides';

const SHORT = 2000;

/** Tells the customer something from anywhere: `MessengerHost` shows it over every page. */
export class Messenger extends Cubit<Messages> {
  #lastId = 0;
  #snackbarTimer?: ReturnType<typeof setTimeout>;
  #shownAt = 0;
  holdBackButton: HoldBackButton = () => () => {};

  constructor() {
    super({ dialogs: [], loadings: [] });
  }

  /** Takes the place of the snackbar shown at that moment. */
  showSnackbar = (options: SnackbarOptions): void => {
    const {
      message = '',
      sign,
      duration = sign === 'success' ? SHORT : 5000 + message.length * 66,
    } = options;
    this.emit({ snackbar: { id: ++this.#lastId, ...options } });
    this.#shownAt = Date.now();
    this.#hideSnackbarIn(duration);
  };

  /** The customer goes on: whatever was said has had its 2 seconds, or gets the rest of them. */
  passSnackbar = (): void => this.#hideSnackbarIn(Math.max(0, this.#shownAt + SHORT - Date.now()));

  /** The customer is at it: it stays until they go on. */
  holdSnackbar = (): void => clearTimeout(this.#snackbarTimer);

  #hideSnackbarIn(duration: number): void {
    clearTimeout(this.#snackbarTimer);
    this.#snackbarTimer = setTimeout(this.hideSnackbar, duration);
  }

  showErrorSnackbar = (message = S.general_error, { closable = false } = {}): void =>
    this.showSnackbar({ message, sign: 'error', closable });

  showSuccessSnackbar = (message = ''): void => this.showSnackbar({ message, sign: 'success' });

  hideSnackbar = (): void => {
    clearTimeout(this.#snackbarTimer);
    this.emit({ snackbar: undefined });
  };

  /** Gives what the callbacks close the dialog with; nothing after Back or a tap beside it. */
  showDialog = <Result = void>({
    positiveCallback = (close) => close(),
    negativeCallback = (close) => close(),
    corrected,
    ...texts
  }: DialogOptions<Result>): Promise<Result | undefined> =>
    new Promise((resolve) => {
      const id = ++this.#lastId;
      const change = (changes: Partial<DialogProps>) =>
        this.emit({
          dialogs: this.state.dialogs.map((dialog) =>
            dialog.id === id && dialog.open ? { ...dialog, ...changes } : dialog,
          ),
        });
      const close = this.#closeOnce((result?: Result) => {
        change({ open: false });
        resolve(result);
      });
      void corrected?.then(change);
      const dialog = {
        id,
        open: true,
        ...texts,
        onPositive: () => positiveCallback(close),
        onNegative: () => negativeCallback(close),
        onDismiss: () => close(),
      };
      this.emit({ dialogs: [...this.state.dialogs, dialog] });
    });

  /** Called when a closed dialog has faded out. */
  forgetDialog = (id: number): void => {
    this.emit({ dialogs: this.state.dialogs.filter((dialog) => dialog.id !== id) });
  };

  /** Blocks the screen until the work has ended, however it ends. `back` says what Back does meanwhile. */
  cover<Value extends object | string>(
    question: Promise<Value>,
    back: 'callsOff',
  ): Promise<Value | undefined>;
  cover<Value>(work: Promise<Value>, back: 'waits' | 'hides'): Promise<Value>;
  cover<Value>(work: Promise<Value>, back: Back): Promise<Value | undefined> {
    return new Promise((resolve, reject) => {
      const id = ++this.#lastId;
      const uncover = () => {
        release();
        this.emit({ loadings: this.state.loadings.filter((loading) => loading.id !== id) });
      };
      const close = () => {
        if (back === 'waits') return false;
        uncover();
        if (back === 'callsOff') resolve(undefined);
      };
      const release = this.holdBackButton(close);
      this.emit({ loadings: [...this.state.loadings, { id, back, close }] });
      // The cover is gone before anything follows from the answer.
      work.then(uncover, uncover);
      work.then(resolve, reject);
    });
  }

  /** The customer has begun something else, by a link from outside: no question asked before may disturb it. */
  callOff = (): void => {
    for (const { back, close } of this.state.loadings) if (back === 'callsOff') close();
  };

  /** The customer has gone: what they were told, asked, or waited for is nobody else's. */
  clear = (): void => {
    for (const { onDismiss } of this.state.dialogs) onDismiss?.();
    const { loadings } = this.state;
    // The answer that has ended the session is on its way: whoever asked still hears it, and can go on after sign-in.
    setTimeout(() => {
      for (const { close } of loadings) close();
    });
  };

  #closeOnce<Result>(close: Close<Result>): Close<Result> {
    let open = true;
    const closeOnce: Close<Result> = (result) => {
      if (!open) return;
      open = false;
      releaseBackButton();
      close(result);
    };
    const releaseBackButton = this.holdBackButton(closeOnce);
    return closeOnce;
  }
}

export const messenger = new Messenger();
