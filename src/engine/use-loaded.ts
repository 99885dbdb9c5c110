import { useEffect, useRef, useState } from 'react';
import { refusalOf } from '@/api/error-messages';
import type { AppException, Outcome } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { useReturn } from '@/navigation/refresh';

type Load<Value> = () => Promise<Outcome<Value>>;

interface Options<Value> {
  /** Frees a value that is no longer shown. */
  release?: (value: Value) => void;
  /** Asks for a newer value when the customer comes back after a while. */
  renews?: boolean;
}

/** Each is asked once. The answer of `renewed` stays until a newer one comes; where the customer has asked, there is none. */
type Question<Value> = { renewed?: Load<Value> };

interface Ended<Value> {
  load?: Load<Value>;
  question?: Question<Value>;
  shown?: { value: Value };
  /** Why the last answer brought nothing. */
  error?: AppException;
}

/**
 * The one thing that a page shows, loaded when it opens. The customer's own `retry` begins anew; on `renew`, a value stays
 * until a newer one comes. Neither a value nor a failure: it is on its way. `load` must keep its identity: another one is
 * another question, whose answer takes the place of everything.
 */
export function useLoaded<Value>(load: Load<Value>, { release, renews = false }: Options<Value> = {}) {
  const [question, ask] = useState<Question<Value>>({});
  const isRenewal = question.renewed === load;
  const [ended, setEnded] = useState<Ended<Value>>({});
  const free = useRef(release);
  useEffect(() => {
    let isOutdated = false;
    void quietly(load, isRenewal).then((outcome) => {
      if (isOutdated) return void outcome.map((value) => free.current?.(value));
      const answer = outcome.isOk() ? { shown: { value: outcome.value } } : { error: outcome.error };
      setEnded((before) => {
        const shown = isRenewal && before.load === load ? before.shown : undefined;
        return { load, question, shown, ...answer };
      });
    });
    return () => {
      isOutdated = true;
    };
  }, [load, question, isRenewal]);

  const isCurrent = ended.load === load && (ended.question === question || isRenewal);
  const { shown, error } = isCurrent ? ended : {};
  useEffect(() => () => void (shown && free.current?.(shown.value)), [shown]);
  // What the customer still waits for is no renewal.
  const renew = () => ask(isCurrent ? { renewed: load } : {});
  useReturn({
    renew: () => (ended.error || renews) && renew(),
    isBehind: error !== undefined && !refusalOf(error),
  });
  return {
    value: shown?.value,
    failure: shown ? undefined : error,
    retry: () => ask({}),
    renew,
  };
}
