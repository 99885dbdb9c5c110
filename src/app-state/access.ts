import { onCustomerChanged, type Session, session } from '@/api/session';
import { isBlank } from '@/core/text';
import { secretCode } from './secret-code';

/** Nobody is signed in. In a view: `useSession(isGuest)`. */
export const isGuest = ({ token }: Session = session): boolean => isBlank(token);

/** What this customer turned out to have, whatever the pages from before say. */
export const grantedAccess = {
  lineAccessGranted: false,
  walletAccessGranted: false,
  /** Since the pages that still say that the wallet is blocked. */
  walletUnlocked: false,
};

/** Forgets what the customer was let into, and the secret code that they gave. */
export function resetAccess(): void {
  grantedAccess.lineAccessGranted = false;
  grantedAccess.walletAccessGranted = false;
  grantedAccess.walletUnlocked = false;
  secretCode.drop();
}

onCustomerChanged(resetAccess);
