import { complete, lastTransactions, walletCardOf } from '../customer-blocks';
import { type SignedIn, screen } from '../kit';
import { contentBanner } from '../samples/media';
import { quickActionCarousel } from '../samples/quickactions';
import { checkSecretCode } from './secret-code';
import { shownAccount } from './wallet-accounts';
import { partnerServices } from './web-pages';

/** Only whoever has given the secret code sees it. Another account is chosen from there, without the code. */
screen('MY_WALLET', {
  data: (call) => {
    if (!call.body.walletId) checkSecretCode(call as SignedIn);
    return {};
  },
  blocks: {
    balance: walletCardOf('org_card_s_balance_v2', shownAccount),
    quickActions: complete(quickActionCarousel),
    banners: contentBanner,
    partners: partnerServices,
    transactions: lastTransactions(10),
  },
});
