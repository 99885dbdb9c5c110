import { settings } from '@/core/settings';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';

const unlock = () => navigate('/OpenServiceVuruzPage', 'unlock-account');
const chooseNewCode = () => navigate('/OpenServiceVuruzPage', 'secret-code-forgotten-pinpad');
const findHelp = () => navigate('/AssistancePagePath');

/** Leads customers back to a code that they know: by the online procedure, or by the people who help. */
export const recoverAccess = () => (settings.refUnlockWalletAccount ? chooseNewCode : findHelp)();

/**
 * What customers read of a blocked wallet, wherever they meet it, and where its button leads. `mayUnlock` is the server's
 * word on this one.
 */
export const blockedWallet = (mayUnlock = true) => ({
  title: S.title_wallet_blocked,
  ...(mayUnlock && settings.refUnlockWalletAccount
    ? { description: S.description_wallet_blocked_kpt, button: S.btn_wallet_blocked_kpt, goOn: unlock }
    : { description: S.label_user_blocked_message, button: S.label_assistance, goOn: findHelp }),
});
