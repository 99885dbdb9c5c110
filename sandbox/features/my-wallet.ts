import { complete, lastTransactions, walletCardOf } from '../customer-blocks';
import { type SignedIn, screen } from '../kit';
import { contentBanner } from '../samples/media';
import { quickActionCarousel } from '../samples/quickactions';
import { checkSecretCode } from './secret-code';
import { partnerServices } from './web-pages';

/** Only whoever has given the secret code sees it. */
screen('MY_WALLET', {
  data: (call) => {
    checkSecretCode(call as SignedIn);
    return {};
  },
  blocks: {
    balance: walletCardOf('org_card_s_balance_v2'),
    quickActions: complete(quickActionCarousel),
    banners: contentBanner,
    partners: partnerServices,
    transactions: lastTransactions(10),
  },
});
