import { session } from '@/api/session';
import { settings } from '@/core/settings';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { popTo } from '@/navigation/router/router';
import { pagesOnTheWay } from '@/payments/open-pages';

const SERVICE = '/OpenServiceVuruzPage';

const unlock = () => navigate(SERVICE, 'unlock-account');
const chooseNewCode = () => navigate(SERVICE, 'secret-code-forgotten-pinpad');
const findHelp = () => navigate('/AssistancePagePath');

/** Leads customers back to a code that they know: by the online procedure, or by the people who help. */
export const recoverAccess = () => (settings.refUnlockWalletAccount ? chooseNewCode : findHelp)();

/** Whoever hasn't replaced the first code of a new wallet doesn't know it: they get to the page that names it. */
export function nameFirstCode(): void {
  if (session.firstCodeOf && session.firstCodeOf === session.msisdn)
    navigate('/SelfSubscriptionCreatePinPadPagePath');
}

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

/** Where customers go on with a new code: to the mini-service that had asked for it, and that holds what they filled in. */
export const waitingService = (): (() => void) | undefined =>
  pagesOnTheWay().some(({ page }) => page === SERVICE) ? () => void popTo(SERVICE) : undefined;
