import { complete, lastTransactions, signInCard, walletCardOf } from '../customer-blocks';
import { screen } from '../kit';
import { contentBanner } from '../samples/media';
import { quickActionCarousel } from '../samples/quickactions';
import { partnerServices } from './web-pages';

screen('MY_WALLET', {
  guests: true,
  blocks: {
    balance: walletCardOf('org_card_s_balance_v2'),
    signIn: signInCard({ fr: 'Votre portefeuille', en: 'Your wallet', ar: 'محفظتك' }),
    quickActions: complete(quickActionCarousel),
    banners: contentBanner,
    partners: partnerServices,
    transactions: lastTransactions(10),
  },
});
