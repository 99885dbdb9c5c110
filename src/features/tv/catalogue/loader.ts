import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';
import { useCubit, useOwnCubit } from '@/core/use-cubit';

type State<Value> = { isLoading: boolean; value?: Value; failure?: AppException };

/** The answer to the last thing that was asked. */
export class Loader<Value> extends Cubit<State<Value>> {
  #read?: () => Promise<Outcome<Value>>;

  constructor(read?: () => Promise<Outcome<Value>>) {
    super({ isLoading: false });
    if (read) void this.load(read);
  }

  async load(read: () => Promise<Outcome<Value>>): Promise<void> {
    this.#read = read;
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true, failure: undefined });
    const answer = await read();
    if (!isNewest()) return;
    this.emit({ isLoading: false, ...(answer.isOk() ? { value: answer.value } : { failure: answer.error }) });
  }

  retry = () => this.#read && this.load(this.#read);
}

/** Reads once, when the view is first drawn. */
export function useLoaded<Value>(read: () => Promise<Outcome<Value>>) {
  const loader = useOwnCubit(() => new Loader(read));
  return { ...useCubit(loader, (state) => state), retry: loader.retry };
}
