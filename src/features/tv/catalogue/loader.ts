/*
 * Holds the state of one replaceable request: each `load` supersedes the one before, whose late
 * answer is then dropped.
 */
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';

type State<Value> = { isLoading: boolean; value?: Value; failure?: AppException };

/** The answer to the last thing that was asked. */
export class Loader<Value> extends Cubit<State<Value>> {
  #read?: () => Promise<Outcome<Value>>;

  constructor() {
    super({ isLoading: false });
  }

  async load(read: () => Promise<Outcome<Value>>): Promise<void> {
    // Kept before the wait, so that `retry` can repeat a read that failed.
    this.#read = read;
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true, failure: undefined });
    const answer = await read();
    if (!isNewest()) return;
    // A failure sends no `value`, so an earlier one stays beside it.
    this.emit({ isLoading: false, ...(answer.isOk() ? { value: answer.value } : { failure: answer.error }) });
  }

  retry = () => this.#read && this.load(this.#read);
}
