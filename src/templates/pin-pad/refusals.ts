import { messageOf } from '@/api/error-messages';
import { secretCode } from '@/app-state/secret-code';
import type { AppException } from '@/core/failures';
import { settings } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';

/** Refusals that need more than a message on the keypad. */
const REFUSALS: Record<string, 'neverChanged' | 'outdated' | 'lastAttempt' | 'blocked'> = {
  'BR_200_200-PIN_NEVERCHANGED': 'neverChanged',
  'BR_200_200-190': 'outdated',
  'BR_200_200-PIN_EXPIRED': 'outdated',
  'BR_200_200-192': 'lastAttempt',
  'BR_200_200-PIN_INCORRECT_2': 'lastAttempt',
  'BR_200_200-193': 'blocked',
  'BR_200_200-PIN_INCORRECT_3': 'blocked',
  'BR_200_200-USER_BARRED': 'blocked',
};

export const businessCodeOf = (failure: AppException): string | undefined =>
  failure.type === 'remote' ? failure.serverError?.businessCode : undefined;

const refusalOf = (failure: AppException) => REFUSALS[businessCodeOf(failure) ?? ''];

/** The code is the right one, but the server wants another from now on. */
export const isOutdated = (failure: AppException): boolean => refusalOf(failure) === 'outdated';

/** Where customers get back to a code that they know: the online procedure, or the people who help. */
export function recoverSecretCode(): void {
  if (settings.refUnlockWalletAccount) navigate('/OpenServiceVuruzPage', 'unlock-account');
  else navigate('/AssistancePagePath');
}

/** True for the first button. */
const ask = (texts: {
  title?: string;
  description: string;
  positiveButtonText: string;
  negativeButtonText?: string;
}): Promise<boolean | undefined> =>
  messenger.showDialog<boolean>({
    ...texts,
    positiveCallback: (close) => close(true),
    negativeCallback: (close) => close(false),
  });

/**
 * Tells why the server didn't accept a code, and leads on from there; `leave` closes the keypad. Gives what the
 * keypad itself has to say.
 */
export async function explainRefusal(failure: AppException, leave: () => void): Promise<string> {
  const message = messageOf(failure);
  switch (refusalOf(failure)) {
    case 'neverChanged': {
      const goesOn = await ask({
        title: S.label_final_step,
        description: S.description_error_custom_invalid_pin_pad_default,
        positiveButtonText: S.label_ok,
        negativeButtonText: S.label_cancel,
      });
      if (!goesOn) return '';
      leave();
      navigate('/SelfSubscriptionCreatePinPadPagePath', { updatePinPadDefault: true });
      return '';
    }
    case 'outdated': {
      const goesOn = await ask({
        title: S.label_secret_code,
        description: message,
        positiveButtonText: S.label_change_my_secret_code,
        negativeButtonText: S.label_cancel,
      });
      if (!goesOn) return message;
      leave();
      navigate('/ChangeMySecretCodePagePath');
      return '';
    }
    case 'lastAttempt': {
      const understood = await ask({
        title: S.label_invalid_secret_code,
        description: S.label_last_attempt,
        positiveButtonText: S.label_btn_try_again,
        negativeButtonText: settings.forgotPinCodeEnabled ? S.label_forgot_secret_code : undefined,
      });
      if (understood === false) recoverSecretCode();
      return S.label_last_attempt;
    }
    case 'blocked': {
      secretCode.drop();
      const canUnlock = settings.refUnlockWalletAccount;
      const goesOn = await ask({
        title: S.title_wallet_blocked,
        description: canUnlock ? S.description_wallet_blocked_kpt : message,
        positiveButtonText: canUnlock ? S.btn_wallet_blocked_kpt : S.label_ok,
        negativeButtonText: canUnlock ? S.label_cancel : undefined,
      });
      leave();
      if (goesOn && canUnlock) recoverSecretCode();
      return message;
    }
    default:
      return message;
  }
}
