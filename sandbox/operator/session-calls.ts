/*
 * Answers the calls about a customer's wallet, line and session. The wallet and line answers
 * derive from `secretCode` and `hasLine` on the signed-in customer, while the public contract
 * check looks up whatever number the body carries. Logging out goes through the session store.
 */
import type * as z from 'zod/mini';
import type {
  EntityVerifyOtt,
  ResponseVerifyNumberEntity,
  VerifyWalletEntity,
} from '@/entities/verifications';
import { Answer, endpoint, publicEndpoint } from '../kit/kit';
import { findCustomer } from './customers';
import { endSessions } from './sessions';
import { walletAccess } from './wallet-access';

endpoint('/wallet/verify', ({ customer, say }): z.input<typeof VerifyWalletEntity> => {
  const { secretCode, hasLine } = customer;
  // Having a secret code is what counts as having a wallet here; `hasLine` then picks the user
  // type within each branch.
  if (secretCode) {
    const { blocked } = walletAccess(customer);
    return { verify: true, blocked, allowUnlockAccount: blocked, userType: hasLine ? 'BM_BRIVON' : 'OTT' };
  }
  return {
    verify: false,
    blocked: false,
    enableSelfSubscription: true,
    userType: hasLine ? 'BRIVON' : 'NOT_BM_NOT_BRIVON',
    message: say({
      fr: 'Vous n’avez pas encore de compte Brivon Money.',
      en: 'You don’t have a Brivon Money account yet.',
      ar: 'ليس لديك حساب Brivon Money بعد.',
    }),
  };
});

endpoint('/ott/verify', ({ customer }): z.input<typeof EntityVerifyOtt> => ({ verify: !customer.hasLine }));

/** Numbers that begin with 07 are ours, and so is the line of whoever signed in with one. */
publicEndpoint('/check-contract', ({ body }): z.input<typeof ResponseVerifyNumberEntity> => {
  const msisdn = String(body.msisdn).replace(/\D/g, '');
  // A known customer's own `hasLine` wins, even when false. The prefix decides only otherwise:
  // '+225 07 01' is stripped to '2250701' and passes.
  return { isBrivonNumber: findCustomer(msisdn)?.hasLine ?? /^(225)?07/.test(msisdn) };
});

endpoint('/logout', ({ body }) => {
  // An unknown refresh token ends nothing and still gets the 204.
  endSessions({ refreshToken: String(body.refreshToken) });
  return new Answer(204);
});

/** The sandbox has no copies of the wallet that could grow old. */
endpoint('/delete-cache', () => ({}));
