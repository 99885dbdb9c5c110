import { typedAmount } from '@/core/amounts';
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';

/** Both belong to the range. */
export type Bounds = { min?: number; max?: number };

export function isAmountWithin(amount: string, { min = 0, max = Number.POSITIVE_INFINITY }: Bounds): boolean {
  const value = typedAmount(amount);
  return value !== undefined && value >= min && value <= max;
}

/** The whole amount that a link or a code asks for. What the field can't show must not be paid: it is left out. */
export const wholeAmountOf = (text = ''): string => /^0*(\d+)(?:[.,]0*)?$/.exec(text.trim())?.[1] ?? '';

/** The same with its decimals, as they are written. */
const exactAmountOf = (text = ''): string =>
  wholeAmountOf(text) || (/^\d+[.,]\d+$/.exec(text.trim())?.[0] ?? '');

type Source<Page> = {
  /** Asks the server for the page: whom the money goes to, and how much it may be. */
  read: () => Promise<Outcome<Page>>;
  boundsOf: (page: Page) => Bounds;
  /** What a link or a code asks for. */
  amount?: string;
  /** That amount may have decimals: the server says whether it takes them. */
  keepsDecimals?: boolean;
};

type State<Page> = {
  page?: Page;
  failure?: AppException;
  /** Without blanks, as it is sent. */
  amount: string;
};

/** Lets the customer say how much, within what the server allows. */
export class AmountStep<Page> extends Cubit<State<Page>> {
  readonly #source: Source<Page>;

  constructor(source: Source<Page>) {
    super({ amount: (source.keepsDecimals ? exactAmountOf : wholeAmountOf)(source.amount) });
    this.#source = source;
  }

  load = async (): Promise<void> => {
    this.emit({ failure: undefined });
    const isNewest = this.beginRequest();
    const answer = await this.#source.read();
    if (!isNewest()) return;
    this.emit(
      answer.match(
        (page): Partial<State<Page>> => ({ page }),
        (failure) => ({ failure }),
      ),
    );
  };

  changeAmount = (amount: string): void => this.emit({ amount });

  /** Never before the bounds are known. */
  get isValid(): boolean {
    const { page, amount } = this.state;
    return page !== undefined && isAmountWithin(amount, this.#source.boundsOf(page));
  }
}
