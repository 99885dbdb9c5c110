import { messageOf } from '@/api/error-messages';
import { Cubit } from '@/core/cubit';
import type { Outcome } from '@/core/failures';
import type { Price } from '@/entities/price';
import { messenger } from './messenger';

/** Asks whatever must be asked first, then the server. Nothing when the customer turned back. */
export type ReadBalance = () => Promise<Outcome<Price> | undefined>;

/** A balance that is read each time it is to be seen, and forgotten when it is hidden. */
export class MaskedBalance extends Cubit<{ isLoading: boolean; price?: Price }> {
  constructor() {
    super({ isLoading: false });
  }

  async toggle(read: ReadBalance): Promise<void> {
    if (this.state.price) this.hide();
    else await this.show(read);
  }

  hide(): void {
    this.emit({ price: undefined });
  }

  async show(read: ReadBalance): Promise<void> {
    if (this.state.isLoading) return;
    this.emit({ isLoading: true, price: undefined });
    const answer = await read();
    // The card has gone, perhaps with its customer.
    if (this.closed) return;
    this.emit({ isLoading: false, price: answer?.unwrapOr(undefined) });
    if (answer?.isErr()) messenger.showErrorSnackbar(messageOf(answer.error));
  }
}
