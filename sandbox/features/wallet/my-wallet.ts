/*
 * Assembles the MY_WALLET screen from blocks and answers the amount request that one of its cards
 * makes. The balance card starts from walletCardOf, filled by shownAccount, and changes form for
 * customers without a line. Those customers also get no credit card, so hasLine decides both
 * blocks. The walletId in the request body says which account is meant, and it has to travel on
 * into the actions that a card sends back.
 */
import type * as z from 'zod/mini';
import type { MyLine } from '@/organisms/balances/line-balance/record';
import { money } from '../../kit/formats';
import { type Block, endpoint, type SignedIn, screen } from '../../kit/kit';
import { accountOf } from '../../operator/books';
import { asksForAll, forCustomers, lastTransactions, walletCardOf } from '../../operator/customer-blocks';
import { forms } from '../../operator/forms';
import { cardContentVocalCarousel } from '../../samples/card-carousels';
import { openTo, page, price } from '../../samples/sample';
import { walletBanners } from '../home/banners';
import { miniServices } from '../mini-services/tiles';
import { checkSecretCode } from '../secret-code/secret-code';
import { moreTransfers } from '../transfer/transfer-tiles';
import { partnerServices } from '../web-pages/web-pages';
import { favoriteServices } from './favorite-services';
import { walletActions } from './services';
import { shownAccount } from './wallet-accounts';

const card = walletCardOf('org_card_s_balance_v2', shownAccount);

/** Customers without a line see another card, which asks for the balance by itself. */
const balance: Block = {
  ...card,
  // Wraps the data of the shared card instead of replacing it, so title and destination stay as
  // shownAccount gave them. Only organismName and action are overridden, which is why they come
  // after the spread. Without data there is nothing to adapt and the result passes through.
  data: (call) => {
    const data = card.data?.(call);
    if (!data || call.customer?.hasLine) return data;
    const { walletId } = call.body;
    const action = { path: '/organisms/wallet-amount', body: { walletId } };
    return { ...data, organismName: 'org_card_s_balance', action };
  },
};

endpoint('/organisms/wallet-amount', (call) => {
  const { balance, entries } = accountOf(call);
  // The first entry counts as the latest, so this relies on accountOf listing the newest first. An
  // account without entries leaves last undefined, and the transaction is then undefined too.
  const [last] = entries;
  const amount = { value: money(balance), key: 'FCFA' };
  return { organisms: { org1: { amount, transaction: last && { title: call.say(last.title) } } } };
});

const credit: Block = {
  organismName: 'org_card_myline_balance',
  data: forCustomers(({ customer, say }): z.input<typeof MyLine> | undefined =>
    customer.hasLine
      ? {
          label: say({ fr: 'Mon crédit', en: 'My credit', ar: 'رصيدي' }),
          balance: price(''),
          action: {
            path: '/organisms/line-balance',
            body: {},
            destinationModel: openTo('LINE'),
          },
          destinationModel: page('/DashboardPage', undefined, { index: '2' }),
        }
      : undefined,
  ),
};

/** Only whoever has given the secret code sees it. Another account is chosen from there, without the code. */
screen('MY_WALLET', {
  forms,
  // The screen has no data of its own, hence the empty object. The function is there for the
  // check, and the content comes from the blocks.
  data: (call) => {
    if (!call.body.walletId) checkSecretCode(call as SignedIn);
    return {};
  },
  blocks: {
    balance,
    actions: walletActions,
    transactions: lastTransactions(3),
    quickActions: favoriteServices,
    moreTransfers,
    credit,
    announcements: cardContentVocalCarousel,
    banners: asksForAll(walletBanners),
    miniServices,
    partners: partnerServices,
  },
});
