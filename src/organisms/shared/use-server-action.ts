import { use } from 'react';
import { performButtonAction } from '@/api/actions';
import { formattedPath, isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { PageParams } from '@/engine/organisms';
import { reloadOutdated, showFailure, useSubmission } from '@/engine/submission';
import type { ActionResponse, ActionScreen } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { popTo } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

/** What the answer to a row of a list may leave unsaid. */
interface Row {
  successMessage: string;
  /** The pages that show what has been done: they load again beside the one that the answer names. */
  shownOn: readonly string[];
  /** They don't show meanwhile what they showed before. A favourite more or less is no reason to hide a page. */
  hides: boolean;
}

function follow({ message, successful, refreshScreen, destination }: ActionResponse, row?: Row): void {
  const isRefused = successful === false;
  // A row's answer may hold words alone, good or bad: its pages show how it ended.
  const sign = successful ? 'success' : row && !isRefused ? 'note' : 'error';
  if (!isBlank(message)) messenger.showSnackbar({ message, sign });
  else if (row && isRefused) messenger.showErrorSnackbar();
  else if (row) messenger.showSuccessSnackbar(row.successMessage);
  if (isRefused) refreshPage(Signal.notDone);
  for (const name of new Set([refreshScreen, ...(row?.shownOn ?? [])]))
    if (name && !isBlank(name)) refreshPage(name, { refresh: !isRefused && row?.hides });
  if (destination?.popUntilRoot) popTo(formattedPath(destination.routeName ?? ''));
  else if (destination) openDestination(destination);
}

/** Has the server do what a block's button stands for, and does what it answers. */
export function useServerAction() {
  const submit = useSubmission();
  return ({ path, body }: ActionScreen, row?: Row): void => {
    void submit(
      () => performButtonAction({ path, body }),
      (response) => follow(response, row),
      (failure) => {
        showFailure(failure);
        reloadOutdated(failure, row?.shownOn, row?.hides);
      },
    );
  };
}

/**
 * The same for a row of a list, which always tells its success. `shownOn` adds to the list's own page and to the one
 * that the action names.
 */
export function useRowAction() {
  const act = useServerAction();
  const page = use(PageParams);
  return (action: ActionScreen, success = S.label_success, shownOn: readonly string[] = []): void => {
    const { successMessage, screenName = '' } = action;
    act(action, {
      successMessage: isBlank(successMessage) ? success : successMessage,
      shownOn: [String(page.screenName ?? ''), screenName, ...shownOn].filter((name) => !isBlank(name)),
      hides: !/_FAVORITE$/.test(String(action.body?.actionName)),
    });
  };
}
