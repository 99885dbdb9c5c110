/*
 * Answers with the wallet's balance, plain or wrapped as an organism, and with the credit on the
 * customer's line.
 */
import { money } from '../../kit/formats';
import { endpoint } from '../../kit/kit';
import { booksOf } from '../../operator/books';
import { lineOf } from '../../operator/line';
import { checkSecretCode } from '../secret-code/secret-code';

const currency = 'FCFA';

endpoint('/wallet/balance', (call) => {
  // Its result isn't used, so it can stop the request just by throwing, before the balance is
  // read.
  checkSecretCode(call);
  return { value: money(booksOf(call.customer).balance), currency };
});

endpoint('/organisms/wallet-balance', (call) => {
  checkSecretCode(call);
  const walletBalance = { value: money(booksOf(call.customer).balance), currency };
  return { organisms: { org1: { walletBalance } } };
});

// No secret code is asked for here.
endpoint('/organisms/line-balance', ({ customer }) => {
  const lineBalance = { value: money(lineOf(customer).credit), currency };
  return { organisms: { org1: { lineBalance } } };
});
