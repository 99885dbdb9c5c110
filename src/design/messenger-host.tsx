import { lazy, Suspense, useEffect } from 'react';
import { useCubit } from '@/core/use-cubit';
import { LoadingDialog } from './loading-dialog';
import { messenger } from './messenger';
import { Snackbar } from './snackbar';

const loadDialog = () => import('./dialog');
const Dialog = lazy(() => loadDialog().then((module) => ({ default: module.Dialog })));

/** Shows what `messenger` is told. The shell mounts it once, over all pages. */
export function MessengerHost() {
  const snackbar = useCubit(messenger, (state) => state.snackbar);
  const dialogs = useCubit(messenger, (state) => state.dialogs);
  const loading = useCubit(messenger, (state) => state.loadings.at(-1));
  useEffect(() => {
    const id = requestIdleCallback(loadDialog);
    return () => cancelIdleCallback(id);
  }, []);
  return (
    <>
      {snackbar && <Snackbar key={snackbar.id} {...snackbar} onClose={messenger.hideSnackbar} />}
      <Suspense>
        {dialogs.map(({ id, ...dialog }) => (
          <Dialog key={id} {...dialog} onClosed={() => messenger.forgetDialog(id)} />
        ))}
      </Suspense>
      {loading && <LoadingDialog key={loading.id} onClose={loading.close} />}
    </>
  );
}
