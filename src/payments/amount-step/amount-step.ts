import { askedAmountOf, typedAmount, wholeAmountOf } from '@/core/amount-texts';
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';

/** Both belong to the range. */
export type Bounds = { min?: number; max?: number };

export function isAmountWithin(amount: string, { min = 0, max = Number.POSITIVE_INFINITY }: Bounds): boolean {
  const value = typedAmount(amount);
  return value !== undefined && value >= min && value <= max;
}

type Source<Page> = {
  /** Asks the server for the page: whom the money goes to, and how much it may be. */
  read: () => Promise<Outcome<Page>>;
  boundsOf: (page: Page) => Bounds;
  /** What a link or a code asks for. */
  amount?: string;
  /** Amounts may have decimals: the server says whether it takes them. */
  keepsDecimals?: boolean;
};

type State<Page> = {
  page?: Page;
  failure?: AppException;
  /** As it stands in the field, without blanks. */
  typed: string;
  /** As it is sent; empty as long as nothing can be. */
  amount: string;
};

/** Lets the customer say how much, within what the server allows. */
export class AmountStep<Page> extends Cubit<State<Page>> {
  readonly #source: Source<Page>;

  constructor(source: Source<Page>) {
    const amount = askedAmountOf(source.amount, source.keepsDecimals);
    super({ typed: amount, amount });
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

  changeAmount = (typed: string): void =>
    this.emit({ typed, amount: this.keepsDecimals ? typed : wholeAmountOf(typed) });

  get keepsDecimals(): boolean | undefined {
    return this.#source.keepsDecimals;
  }

  /** Never before the bounds are known. */
  get isValid(): boolean {
    const { page, amount } = this.state;
    return page !== undefined && isAmountWithin(amount, this.#source.boundsOf(page));
  }
}
