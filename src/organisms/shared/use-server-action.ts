import { performButtonAction } from '@/api/actions';
import { formattedPath, isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { useSubmission } from '@/engine/submission';
import type { ActionResponse, ActionScreen } from '@/entities/actions';
import { openDestination } from '@/navigation/destinations';
import { popTo } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';

function follow(response: ActionResponse, successMessage?: string): void {
  const { message, successful, refreshScreen, destination } = response;
  if (isBlank(message)) {
    if (!isBlank(successMessage)) messenger.showSuccessSnackbar(successMessage);
  } else if (successful) messenger.showSuccessSnackbar(message);
  else messenger.showErrorSnackbar(message);
  if (!isBlank(refreshScreen)) refreshPage(refreshScreen);
  if (destination?.popUntilRoot) popTo(formattedPath(destination.routeName ?? ''));
  else if (destination) openDestination(destination);
}

/**
 * Has the server do what a block's button stands for, and does what it answers. `successMessage` is what to say when
 * the answer says nothing.
 */
export function useServerAction() {
  const submit = useSubmission();
  return ({ path, body }: ActionScreen, successMessage?: string): void => {
    void submit(
      () => performButtonAction({ path, body }),
      (response) => follow(response, successMessage),
    );
  };
}
