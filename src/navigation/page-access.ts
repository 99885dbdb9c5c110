import { hasLine, verifyWallet } from '@/api/access';
import { grantedAccess } from '@/app-state/access';
import type { Outcome } from '@/core/failures';
import { formattedPath } from '@/core/text';
import type { AccessMode, AccessTo } from '@/entities/destination';
import { routeAt } from './routes';

/** What a page asks of whoever opens it; nothing where guests may. */
export const needOf = (routeName = ''): AccessTo | undefined =>
  routeAt(formattedPath(routeName))?.accepts?.need;

/** Why somebody is stopped, as the access sheet explains it. */
export interface Refusal extends Partial<AccessMode> {
  /** The server has just said so: nobody asks it again. */
  isCurrent?: true;
  /** Of a blocked wallet: whether the customer can unlock it online. */
  allowUnlockAccount?: boolean;
  /** Of a missing wallet: the customer has a line, and the operator their details. */
  isLineCustomer?: boolean;
}

/** Asks the server why the customer can't use the wallet or the line; nothing when they can. */
export const askForRefusal = {
  WALLET: async (): Promise<Outcome<Refusal | undefined>> =>
    (await verifyWallet()).map((wallet) => {
      const { verify, blocked, enableSelfSubscription, allowUnlockAccount = false } = wallet;
      const refusal = { accessTo: 'WALLET', isCurrent: true } as const;
      if (!verify) {
        const isLineCustomer = wallet.userType === 'BRIVON';
        return { ...refusal, mode: 'HAS_NO_WALLET', enableSelfSubscription, isLineCustomer };
      }
      return blocked ? { ...refusal, mode: 'BLOCKED', allowUnlockAccount } : undefined;
    }),
  LINE: async (): Promise<Outcome<Refusal | undefined>> =>
    (await hasLine()).map((has) => {
      grantedAccess.lineAccessGranted = has;
      return has ? undefined : { accessTo: 'LINE', isCurrent: true, mode: 'OTT' };
    }),
};
