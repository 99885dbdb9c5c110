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

/** Each is asked once. Nobody has asked for a renewal: it ends no session, and what shows stays as it is meanwhile. */
type Question = { isRenewal?: boolean };

/**
 * The one thing that a page shows, loaded when it opens. The customer's own `retry` begins anew; on `renew`, a value stays
 * until a newer one comes. Neither a value nor a failure: it is on its way. `load` must keep its identity: another one is
 * another question, whose answer takes the place of everything.
 */
export function useLoaded<Value>(load: Load<Value>, { release, renews = false }: Options<Value> = {}) {
  const [question, ask] = useState<Question>({});
  const [ended, setEnded] = useState<{
    load?: Load<Value>;
    question?: Question;
    shown?: { value: Value };
    /** Why the last answer brought nothing. */
    error?: AppException;
  }>({});
  const free = useRef(release);
  useEffect(() => {
    let isOutdated = false;
    void quietly(load, question.isRenewal ?? false).then((outcome) => {
      if (isOutdated) outcome.map((value) => free.current?.(value));
      else
        setEnded((before) => {
          const shown = before.load === load && question.isRenewal ? before.shown : undefined;
          return outcome.match<typeof before>(
            (value) => ({ load, question, shown: { value } }),
            (error) => ({ load, question, shown, error }),
          );
        });
    });
    return () => {
      isOutdated = true;
    };
  }, [load, question]);

  const { shown, error } = ended.load === load ? ended : {};
  useEffect(() => () => void (shown && free.current?.(shown.value)), [shown]);
  const isAsked = ended.question !== question && !question.isRenewal;
  useReturn(
    () => (error || renews) && ask({ isRenewal: !isAsked }),
    () => !isAsked && error !== undefined && !refusalOf(error),
  );
  return {
    value: isAsked ? undefined : shown?.value,
    failure: shown || isAsked ? undefined : error,
    retry: () => ask({}),
    renew: () => ask({ isRenewal: true }),
  };
}
