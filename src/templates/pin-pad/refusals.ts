import { verifyWallet } from '@/api/access';
import { codeRefusalOf, messageOf } from '@/api/error-messages';
import { grantedAccess } from '@/app-state/access';
import { secretCode } from '@/app-state/secret-code';
import type { AppException } from '@/core/failures';
import { settings } from '@/core/settings';
import { type DialogOptions, messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { blockedWallet, recoverAccess } from '../recover-access';

/** True for the first button. */
const ask = (texts: {
  title?: string;
  description: string;
  positiveButtonText: string;
  negativeButtonText?: string;
  corrected?: DialogOptions['corrected'];
}): Promise<boolean | undefined> =>
  messenger.showDialog<boolean>({
    ...texts,
    positiveCallback: (close) => close(true),
    negativeCallback: (close) => close(false),
  });

/** Whether it takes more than another try: the customer is asked, and led on. */
export const needsHelp = (failure: AppException): boolean =>
  ['neverChanged', 'outdated', 'lastAttempt', 'blocked'].includes(codeRefusalOf(failure) ?? '');

/**
 * Tells why the server didn't accept a code, and leads on from there; `leave` closes the keypad. Gives what the
 * keypad itself has to say.
 */
export async function explainRefusal(failure: AppException, leave: () => void): Promise<string> {
  const message = messageOf(failure);
  switch (codeRefusalOf(failure)) {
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
      if (understood === false) recoverAccess();
      return S.label_last_attempt;
    }
    case 'blocked': {
      secretCode.forget();
      grantedAccess.walletUnlocked = false;
      let way = blockedWallet();
      // Not every wallet can be unlocked online.
      const corrected = verifyWallet().then((answer) => {
        // The server may still answer as before the last wrong code.
        grantedAccess.walletUnlocked = false;
        const wallet = answer.unwrapOr(undefined);
        way = blockedWallet(!wallet?.blocked || wallet.allowUnlockAccount);
        return { description: way.description, positiveButtonText: way.button };
      });
      const wantsTo = await ask({
        title: way.title,
        description: way.description,
        positiveButtonText: way.button,
        negativeButtonText: S.label_cancel,
        corrected,
      });
      leave();
      if (wantsTo) way.goOn();
      return message;
    }
    default:
      return message;
  }
}
