import { messageOf } from '@/api/error-messages';
import { Cubit } from '@/core/cubit';
import type { Outcome } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import type { Price } from '@/entities/price';

/** A balance that is read each time it is to be seen, and forgotten when it is hidden. */
export class MaskedBalance extends Cubit<{ isLoading: boolean; price?: Price }> {
  constructor() {
    super({ isLoading: false });
  }

  hide(): void {
    this.dropRequest();
    this.emit({ isLoading: false, price: undefined });
  }

  /** Changes a balance that is seen; a hidden one stays hidden. */
  replace(price: Price): void {
    if (this.state.price) this.emit({ price });
  }

  async show(read: () => Promise<Outcome<Price>>): Promise<void> {
    if (this.state.isLoading) return;
    // One that is seen is only renewed: nobody has asked for that.
    const isAsked = !this.state.price;
    this.emit({ isLoading: true, price: undefined });
    const isNewest = this.beginRequest();
    const answer = await read();
    // Hidden meanwhile, or the card has gone, perhaps with its customer.
    if (!isNewest()) return;
    this.emit({ isLoading: false, price: answer.unwrapOr(undefined) });
    if (answer.isErr() && isAsked) messenger.showErrorSnackbar(messageOf(answer.error));
  }
}
