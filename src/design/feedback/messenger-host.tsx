import { useEffect, useRef, useState } from 'react';
import { useCubit, useCubitListener } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import { whenIdle } from '@/platform/when-idle';
import { LoadingDialog } from './loading-dialog';
import { type Messenger, messenger } from './messenger';
import { Snackbar } from './snackbar';

/** Dialogs are loaded when the app has a moment, or when the first one is asked for. */
function useDialogView(isAsked: boolean) {
  const [view, setView] = useState<typeof import('./dialog')>();
  useEffect(() => {
    if (view) return;
    const load = () => import('./dialog').then(setView, isAsked ? turnDown : () => {});
    if (isAsked) {
      load();
      return;
    }
    return whenIdle(load);
  }, [view, isAsked]);
  return view?.Dialog;
}

/** No question is asked that can't be seen. */
function turnDown() {
  for (const { id, onDismiss } of messenger.state.dialogs) {
    onDismiss();
    messenger.forgetDialog(id);
  }
  messenger.showErrorSnackbar(S.error_connexion);
}

/** A wait that follows a dialog leaves the focus nowhere: what had it before both gets it back. */
function useFocusBack() {
  const before = useRef<Element>(null);
  useCubitListener(messenger, (state, previous) => {
    if (isBlocked(state) && !isBlocked(previous)) before.current = document.activeElement;
  });
  const blocked = useCubit(messenger, isBlocked);
  useEffect(() => {
    const focusIsLost = () => document.activeElement === document.body;
    if (blocked || !focusIsLost()) return;
    if (before.current instanceof HTMLElement) before.current.focus();
    // Its page has closed meanwhile, as a keypad does: the page in front says its name.
    const inFront = '[data-layer]:not([data-away], [data-away] *, [inert], [inert] *)';
    if (focusIsLost())
      [...document.querySelectorAll<HTMLElement>(inFront)].at(-1)?.focus({ preventScroll: true });
  }, [blocked]);
}

const isBlocked = ({ dialogs, loadings }: Messenger['state']) => dialogs.length + loadings.length > 0;

/** Shows what `messenger` is told. The shell mounts it once, over all pages. */
export function MessengerHost() {
  useFocusBack();
  const snackbar = useCubit(messenger, (state) => state.snackbar);
  const dialogs = useCubit(messenger, (state) => state.dialogs);
  const loading = useCubit(messenger, (state) => state.loadings.at(-1));
  const Dialog = useDialogView(dialogs.length > 0);
  return (
    <>
      {snackbar && <Snackbar key={snackbar.id} {...snackbar} onClose={messenger.hideSnackbar} />}
      {Dialog &&
        dialogs.map(({ id, ...dialog }) => (
          <Dialog key={id} {...dialog} onClosed={() => messenger.forgetDialog(id)} />
        ))}
      {loading && <LoadingDialog key={loading.id} onClose={loading.close} />}
    </>
  );
}
