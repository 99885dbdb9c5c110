import { createHash } from 'node:crypto';
import type * as z from 'zod';
import type { TransactionDetailsDTO, TransactionsNumberDTO } from '@/entities/recent-transactions';
import type { UserInf } from '@/entities/user';
import type {
  EntityVerifyOtt,
  ResponseVerifyNumberEntity,
  VerifyWalletEntity,
} from '@/entities/verifications';
import { findCustomer } from '../customers';
import { Answer, type Call, type Customer, endpoint, publicEndpoint, slice } from '../kit';
import { endSessions } from '../sessions';
import { walletAccess } from '../wallet-access';
import { checkSecretCode } from './secret-code';

/** What customers tell of themselves, and may change in their account. */
export const profile = slice(({ firstName, lastName }) => ({
  name: `${firstName} ${lastName}`.trim(),
  email: firstName && `${firstName.toLowerCase()}@example.com`,
  birthdate: firstName && '1994-05-17',
  userAddress: firstName && 'Cocody, Abidjan',
  avatar: '',
  collectData: true,
  /** Newcomers are still to be asked for that. */
  showCollectDataBS: firstName !== '',
}));

const userInfo = ({ customer, language }: Pick<Call, 'language'> & { customer: Customer }) => {
  const { msisdn, secretCode, hasLine } = customer;
  return {
    ...profile(customer),
    msisdn,
    encryptedMsisdn: createHash('sha256').update(msisdn).digest('hex'),
    username: msisdn,
    lang: language,
    type: hasLine ? 'BRIVON' : secretCode ? 'BM' : 'OTT',
  } satisfies z.input<typeof UserInf>;
};

endpoint('/user-info', userInfo);

endpoint('/edit-user-info', (call) => {
  const own = profile(call.customer);
  const changes = Object.entries(call.body).filter(([name]) => Object.hasOwn(own, name));
  Object.assign(own, Object.fromEntries(changes));
  return userInfo(call);
});

endpoint('/wallet/verify', ({ customer, say }): z.input<typeof VerifyWalletEntity> => {
  const { secretCode, hasLine } = customer;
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
      en: 'You have no Brivon Money account yet.',
      ar: 'ليس لديك حساب بريفون موني بعد.',
    }),
  };
});

endpoint('/ott/verify', ({ customer }): z.input<typeof EntityVerifyOtt> => ({ verify: !customer.hasLine }));

/** Numbers that begin with 07 are ours, and so is the line of whoever signed in with one. */
publicEndpoint('/check-contract', ({ body }): z.input<typeof ResponseVerifyNumberEntity> => {
  const msisdn = String(body.msisdn).replace(/\D/g, '');
  return { isBrivonNumber: findCustomer(msisdn)?.hasLine ?? /^(225)?07/.test(msisdn) };
});

endpoint('/logout', ({ body }) => {
  endSessions({ refreshToken: String(body.refreshToken) });
  return new Answer(204);
});

/** Withdrawals that wait for the customer's yes or no. */
export const pendingTransactions = slice(({ secretCode }) => (secretCode ? [{ id: 'W-1042' }] : []));

endpoint(
  '/pending-transactions-histories/count',
  ({ customer }): z.input<typeof TransactionsNumberDTO> => ({
    transactionsNumber: pendingTransactions(customer).length,
  }),
);

/** The numbers that money or credit went to, newest first. */
export const recentTransactions = slice((): z.input<typeof TransactionDetailsDTO>[] => [
  { msisdn: '2250708080808', actionName: 'MONEY_TRANSFER', transactionDate: daysAgo(1) },
  { msisdn: '2250709090909', actionName: 'TOP_UP', transactionDate: daysAgo(4) },
]);

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 16);

endpoint('/wallet-transactions/recent-contact', (call) => {
  checkSecretCode(call);
  const { body, customer } = call;
  return recentTransactions(customer).slice(0, Number(body.limit) || 50);
});

/** Who joins at an invitation is noted once, with their first sign-in. */
const joined = slice(() => ({ isReferred: false }));

endpoint('/cashinReferral', ({ body, customer }) => {
  if (body.isNewConnection) joined(customer).isReferred = true;
  return joined(customer);
});

/** The sandbox has no copies of the wallet that could grow old. */
endpoint('/delete-cache', () => ({}));
