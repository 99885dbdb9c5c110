import type { Locator, Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import type { App } from './app';
import { button } from './finders';
import { enterSecretCode } from './secret-code';

/** Taps several times within one frame. */
export type Tap = (target: Locator) => Promise<void>;

/** One row of the table of money journeys. It starts at home, in French, signed in as the sandbox's first customer. */
export interface MoneyFlow {
  name: string;
  /** Goes as far as the page on which the customer confirms. */
  reach(given: { page: Page; app: App; camera: { show(text: string): void } }): Promise<void>;
  /** From there until the payment leaves, pressing with `tap`. Without it: "Confirmer", then the keypad. */
  confirm?(page: Page, tap: Tap): Promise<void>;
  /** What the payment is posted to, without "/api". */
  path: string;
  /** In place of "/api", for another server than the backend. */
  gatewayPrefix?: string;
  /** It is paid on a partner's page in a frame: `path` is that page's, and the customer leaves it when no answer comes. */
  isOnWebPage?: boolean;
  /** How many requests one confirmation posts there. Without it: one. */
  requests?: number;
  /** What `ledger` gains, in any order. */
  booked: number[];
  /** All that was ever booked, newest first. Without it: the wallet's movements, negative where money left. */
  ledger?(app: App): Promise<number[]>;
  /** What tells of success. Without it: the heading "Paiement réussi". */
  paid?(page: Page): Locator;
  /** What tells that nobody knows. Without it: the dialog that leads to the history. */
  unknown?(page: Page): Locator;
}

export const onKeypad =
  (label: string | RegExp = 'Confirmer') =>
  async (page: Page, tap: Tap): Promise<void> => {
    await tap(button(page, label));
    await enterSecretCode(page, '258');
    await tap(button(page, '0'));
  };

export const onCodePage =
  (label: string | RegExp = 'Confirmer') =>
  async (page: Page, tap: Tap): Promise<void> => {
    await tap(button(page, label));
    const field = page.getByRole('textbox', { name: fr.label_secret_code });
    // The last digit pays; the page's own button is tapped on top of that.
    await field.evaluate((input: HTMLInputElement) =>
      input.addEventListener('input', () =>
        setTimeout(() => {
          for (let taps = 0; taps < 3; taps++) input.form?.querySelector('button')?.click();
        }),
      ),
    );
    await field.fill('2580');
  };

export async function walletMovements(app: App): Promise<number[]> {
  const { entries } = await app.sandbox('/sandbox/books', { msisdn: '2250707070707' });
  return (entries as { amount: number }[]).map(({ amount }) => amount);
}

/** All that has changed the line's credit, was bought for it, or given away. */
export async function lineMovements(app: App): Promise<number[]> {
  const { movements } = await app.sandbox('/sandbox/line', { msisdn: '2250707070707' });
  return (movements as { amount: number }[]).map(({ amount }) => amount);
}
