import { removeCodeCopy } from '@/api/biometric-unlock';
import { codeRefusalOf, messageOf } from '@/api/error-messages';
import { remember } from '@/api/session';
import { secretCode } from '@/app-state/secret-code';
import { Cubit } from '@/core/cubit';
import { type AppException, RemoteException } from '@/core/failures';
import { settings } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import {
  type GenerateKeyboardEntity,
  generateKeyboard,
  getPinPadPosition,
} from '@/templates/pin-pad/keyboard';
import { changePassword } from './sign-up-api';

interface State {
  /** The provisional code and both entries of the new one are places on this keypad. */
  keyboard?: GenerateKeyboardEntity;
  /** Why there is none. */
  failure?: AppException;
  /** Why the new code is asked for again. */
  refusal?: string;
}

/** Replaces the code that every new wallet begins with by the customer's own. */
export class CreateSecretCodeBloc extends Cubit<State> {
  #newSecretCode = '';

  constructor() {
    super({});
  }

  loadKeyboard = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    this.emit({ keyboard: undefined, failure: undefined });
    const answer = await generateKeyboard({});
    if (isNewest()) this.emit(answer.isOk() ? { keyboard: answer.value } : { failure: answer.error });
  };

  newEntered(secret: string): undefined {
    this.#newSecretCode = secret;
    this.emit({ refusal: undefined });
    navigate('/SelfSubscriptionConfirmNewSecretCodePagePath');
  }

  /** Gives what the keypad has to say. `back` leads to the page of the new code. */
  async confirmed(secret: string, back: () => void): Promise<string | undefined> {
    if (secret !== this.#newSecretCode) {
      // The first may be the one that was mistyped.
      this.emit({ refusal: S.new_secret_code_not_match });
      back();
      return;
    }
    if (!navigator.onLine) return messageOf(new RemoteException('network'));
    const { em = '', seq = '' } = this.state.keyboard ?? {};
    const answer = await messenger.cover(
      changePassword({
        encryptionSequence: em,
        actualPasswordEncrypted: getPinPadPosition(settings.provisionalSecretCode, [...seq]),
        newPasswordEncrypted: secret,
      }),
      'waits',
    );
    // Another code may hold by now: whoever asks for it must not be led back here.
    const last = answer.isErr() && lastWord(answer.error);
    if (last !== undefined) void remember({ firstCodeOf: undefined });
    if (answer.isOk()) {
      secretCode.forget();
      await removeCodeCopy();
      if (this.closed) messenger.showSuccessSnackbar(S.title_change_secret_success);
      else navigate('/SelfSubscriptionChangeSecretSuccessPagePath');
      return;
    }
    const { error } = answer;
    if (last) {
      await messenger.showDialog({
        title: S.label_secret_code,
        description: last,
        positiveButtonText: S.label_ok,
      });
      if (!this.closed) navigate('/AppRefresh');
    } else if (this.closed) {
      messenger.showErrorSnackbar(messageOf(error));
    } else if (error.fate === 'refused') {
      // The same code would be refused again, and so would a keypad that has served.
      back();
      this.emit({ refusal: messageOf(error) });
      void this.loadKeyboard();
    } else return messageOf(error);
  }

  override close(): void {
    this.#newSecretCode = '';
    super.close();
  }
}

/** Said in place of another try: the provisional code could be the first of three wrong ones, or the next. */
function lastWord(failure: AppException): string | undefined {
  if (failure.fate === 'unknown') return S.label_secret_code_change_unknown;
  switch (codeRefusalOf(failure)) {
    case 'wrong':
    case 'lastAttempt':
      return S.label_secret_code_chosen;
    case 'blocked':
      return messageOf(failure);
    default:
      return undefined;
  }
}
