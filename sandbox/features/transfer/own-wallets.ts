import { type Call, endpoint, refuse, type Said } from '../../kit/kit';
import { bookBetween, type SAVINGS } from '../../operator/books';
import { paid } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { page, price } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';
import { NAMES } from '../wallet/wallet-accounts';
import { amountOf } from './recipients';
import { type AmountPage, amountPage, TRANSFER_ICON } from './transfers';

const LIMITS = { min: 100, max: 2_000_000 };

/** Leads to a transfer into this account, from any of the others. */
export function toOwnWallet({ say }: Call, receiving: 'main' | typeof SAVINGS) {
  const wallets = Object.entries(NAMES).map(([walletId, name]) => ({ walletId, walletName: say(name) }));
  const data: AmountPage = {
    ...amountPage(LIMITS),
    price: price(''),
    accounts: {
      from: wallets.filter(({ walletId }) => walletId !== receiving),
      to: wallets.filter(({ walletId }) => walletId === receiving),
    },
  };
  const next = {
    routeName: '/RecapSubscriptionPage',
    screenName: 'TRANSACTION_RECAP',
    actionType: 'TRANSFER_INTER_ACCOUNTS',
    senderWalletId: '',
    receiverWalletId: '',
    amount: '',
  };
  return page('/MoneyTransferWalletPagePath', 'TRANSFER_MONEY_WALLET', {
    entityType: 'TRANSFER_MONEY_INTER_ACCOUNTS',
    body: { ...data, body: next },
  });
}

const TWO_ACCOUNTS: Said = {
  fr: 'Choisissez deux de vos comptes.',
  en: 'Please choose two of your accounts.',
  ar: 'اختر حسابين من حساباتك.',
};

function moveOf(call: Call) {
  const account = (walletId: unknown) => ({
    walletId,
    name: call.say(NAMES[String(walletId)] ?? refuse(400, 'NO_ACCOUNT', call.say(TWO_ACCOUNTS))),
  });
  const [from, to] = [account(call.body.senderWalletId), account(call.body.receiverWalletId)];
  if (from.walletId === to.walletId) refuse(400, 'NO_ACCOUNT', call.say(TWO_ACCOUNTS));
  return { from, to, amount: amountOf(call, call.body.amount, LIMITS) };
}

recap('TRANSFER_INTER_ACCOUNTS', (call) => {
  const { from, to, amount } = moveOf(call);
  return {
    sectionTitle: call.say({ fr: 'Vous transférez vers', en: 'You are transferring to', ar: 'أنت تحوّل إلى' }),
    title: to.name,
    thumbnail: TRANSFER_ICON,
    amount,
    fee: 0,
    pocket: from.name,
    action: {
      path: '/wallet/transfer-inter-accounts',
      body: { senderWalletId: from.walletId, receiverWalletId: to.walletId, amount },
    },
  };
});

endpoint('/wallet/transfer-inter-accounts', (call) => {
  const { from, to, amount } = moveOf(call);
  checkSecretCode(call);
  const answer = paid(call, bookBetween(call, from, to, amount));
  const title = call.say({ fr: 'Transfert effectué', en: 'Transfer completed', ar: 'تم التحويل' });
  return { ...answer, screenData: { ...answer.screenData, title } };
});
