import { useEffect, useRef, useState } from 'react';
import type { AppException, Outcome } from '@/core/failures';

/**
 * The one thing that a page shows, loaded when it opens and again on `retry`. Neither a value nor a failure: it is on
 * its way. `load` must keep its identity; `release` frees a value that is no longer shown.
 */
export function useLoaded<Value>(load: () => Promise<Outcome<Value>>, release?: (value: Value) => void) {
  const [attempt, setAttempt] = useState(0);
  const [ended, setEnded] = useState<{ attempt: number; value?: Value; failure?: AppException }>();
  const free = useRef(release);
  useEffect(() => {
    let isOutdated = false;
    const loading = load();
    void loading.then((outcome) => {
      if (isOutdated) return;
      setEnded(outcome.isOk() ? { attempt, value: outcome.value } : { attempt, failure: outcome.error });
    });
    return () => {
      isOutdated = true;
      void loading.then((outcome) => outcome.isOk() && free.current?.(outcome.value));
    };
  }, [load, attempt]);
  const { value, failure } = (ended?.attempt === attempt && ended) || {};
  return { value, failure, retry: () => setAttempt(attempt + 1) };
}
