import { forgetServerCache } from '@/api/access';
import { codeRefusalOf, messageOf } from '@/api/error-messages';
import { secretCode } from '@/app-state/secret-code';
import { Cubit } from '@/core/cubit';
import { type AppException, RemoteException } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { DataPinPadCallback } from '@/templates/pin-pad/code-fields';
import type { GenerateKeyboardEntity } from '@/templates/pin-pad/keyboard';
import { changeSecretCode } from './change-secret-code';

interface State {
  /** All codes of one change are typed on the keypad that took the first. */
  keyboard?: GenerateKeyboardEntity;
  /** Why the new code is asked for again. */
  refusal: string;
}

/** The change of the secret code from its first page to its outcome. Codes are kept as places, and only here. */
export class ChangeMySecretCodeBloc extends Cubit<State> {
  #present?: DataPinPadCallback;
  #newSecret = '';

  constructor(readonly leave: () => void) {
    super({ refusal: '' });
  }

  presentEntered(present: DataPinPadCallback, keyboard?: GenerateKeyboardEntity): void {
    this.#present = present;
    this.emit({ keyboard, refusal: '' });
    navigate('/EnterNewSecretCodePagePath');
  }

  /** Gives what is wrong with the code. */
  newEntered(secret: string): string | undefined {
    if (secret === this.#present?.secret) return S.label_message_error_pin_sameas_previous;
    this.#newSecret = secret;
    this.emit({ refusal: '' });
    navigate('/ConfirmNewSecretCodePagePath');
  }

  /** `back` leads to the page of the new code. */
  async confirmed(secret: string, back: () => void): Promise<string | undefined> {
    if (secret !== this.#newSecret) {
      // The first may be the one that was mistyped.
      this.emit({ refusal: S.new_secret_code_not_match });
      back();
      return;
    }
    if (!this.#present) return S.general_error;
    // Nothing can have changed yet: the customer needn't begin anew.
    if (!navigator.onLine) return messageOf(new RemoteException('network'));
    const answer = await messenger.cover(changeSecretCode(this.#present, secret), 'waits');
    if (answer.isErr() && codeRefusalOf(answer.error) === 'unfit' && !this.closed) {
      this.emit({ refusal: messageOf(answer.error) });
      back();
      return;
    }
    secretCode.forget();
    const wasLeft = this.closed;
    this.leave();
    if (answer.isOk() && answer.value.status === 'SUCCESS') {
      void forgetServerCache();
      if (wasLeft) messenger.showSuccessSnackbar(S.title_change_secret_success);
      else navigate('/ChangeSecretSuccessPagePath');
      return;
    }
    const reason = answer.isOk() ? answer.value.message || S.general_error : failureText(answer.error);
    if (wasLeft) messenger.showErrorSnackbar(reason);
    else navigate('/ChangeSecretEchecPagePath', reason);
  }

  override close(): void {
    this.#present = undefined;
    this.#newSecret = '';
    super.close();
  }
}

/** Unless it is certain that the old code still holds, a lost answer may have been a yes. */
const failureText = (failure: AppException): string =>
  failure.fate === 'unknown' ? S.label_secret_code_change_unknown : messageOf(failure);
