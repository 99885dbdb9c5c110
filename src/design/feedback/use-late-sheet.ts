import { useEffect, useRef, useState } from 'react';
import { S } from '@/l10n/texts';
import { messenger } from './messenger';

/**
 * The view of what opens over a page, loaded when it is first opened. React's `lazy` would keep a failure for good, and
 * take the page along with all that was typed into it. Here a message tells of it, and the next tap asks again.
 */
export function useLateSheet<View>(isOpen: boolean, load: () => Promise<View>, close: () => void) {
  const [view, setView] = useState<{ View?: View }>({});
  const latest = useRef({ load, close });
  latest.current = { load, close };
  const isMissing = isOpen && !view.View;
  useEffect(() => {
    if (!isMissing) return;
    let isAwaited = true;
    latest.current.load().then(
      (View) => setView({ View }),
      () => {
        if (!isAwaited) return;
        messenger.showErrorSnackbar(S.error_connexion);
        latest.current.close();
      },
    );
    return () => {
      isAwaited = false;
    };
  }, [isMissing]);
  return isOpen ? view.View : undefined;
}
