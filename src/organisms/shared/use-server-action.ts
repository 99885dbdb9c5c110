import { performButtonAction } from '@/api/actions';
import { formattedPath, isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { useSubmission } from '@/engine/submission';
import type { ActionResponse, ActionScreen } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { popTo } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';

type Otherwise = Pick<ActionScreen, 'successMessage' | 'screenName'> & {
  /** The page that shows what has been done: it loads again whatever the answer names. */
  shownOn?: string;
};

function follow(response: ActionResponse, { successMessage, screenName, shownOn }: Otherwise): void {
  const { message, successful, refreshScreen, destination } = response;
  if (isBlank(message)) {
    if (!isBlank(successMessage)) messenger.showSuccessSnackbar(successMessage);
  } else if (successful) messenger.showSuccessSnackbar(message);
  else messenger.showErrorSnackbar(message);
  const isDone = successful || isBlank(message);
  const outdated = new Set([
    isBlank(refreshScreen) && isDone ? screenName : refreshScreen,
    isDone && shownOn,
  ]);
  for (const name of outdated) if (name && !isBlank(name)) refreshPage(name);
  if (destination?.popUntilRoot) popTo(formattedPath(destination.routeName ?? ''));
  else if (destination) openDestination(destination);
}

/**
 * Has the server do what a block's button stands for, and does what it answers. `otherwise` is what to say and which
 * page to load again when the answer names neither.
 */
export function useServerAction() {
  const submit = useSubmission();
  return ({ path, body }: ActionScreen, otherwise: Otherwise = {}): void => {
    void submit(
      () => performButtonAction({ path, body }),
      (response) => follow(response, otherwise),
    );
  };
}

/** The same for a row of a list, which always tells its success and may name a page to load again. */
export function useRowAction() {
  const act = useServerAction();
  return (action: ActionScreen, success = S.label_success, shownOn?: string): void =>
    act(action, {
      ...action,
      shownOn,
      successMessage: isBlank(action.successMessage) ? success : action.successMessage,
    });
}
