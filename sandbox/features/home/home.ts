/*
 * Puts the WELCOME screen together from blocks of the neighbouring files and picks the greeting
 * card at its head. Signed-in customers without a line get the wallet card; customers with a line,
 * and guests, are passed on to the balances block. That block sends no real amounts, just the
 * paths to ask for them.
 */
import type * as z from 'zod/mini';
import type { OrgCardSBalanceWelcome } from '@/entities/balances';
import { type Block, type Said, screen } from '../../kit/kit';
import {
  complete,
  forCustomers,
  signInButton,
  signInCard,
  walletCardOf,
} from '../../operator/customer-blocks';
import { forms } from '../../operator/forms';
import { guarded } from '../../operator/wallet-access';
import { cardLCarouselOverlay } from '../../samples/card-carousels';
import { contentBanner, storyCarousel } from '../../samples/media';
import { quickactionsSmall } from '../../samples/quickactions';
import { behindCode, historyPage, openTo, price } from '../../samples/sample';
import { partnerServices } from '../web-pages/web-pages';
import { homeFavorites } from './favorite-services';
import { featured } from './featured';
import { guide } from './guide';
import { latestTransactions } from './latest-transactions';
import { lineSummary } from './usage';

const GREETING: Said = { fr: 'Bonjour', en: 'Hello', ar: 'مرحبًا' };

/** Greets the customer. Each balance shows once it is asked for. */
const balances: Block = {
  organismName: 'org_card_s_balance_welcome',
  data: forCustomers(({ customer, say }): z.input<typeof OrgCardSBalanceWelcome> => {
    const { msisdn, secretCode } = customer;
    const line = {
      path: '/organisms/line-balance',
      body: {},
      destinationModel: openTo('LINE'),
    };
    // Unlike the line's destination, the wallet's is wrapped in behindCode as well.
    const wallet = {
      path: '/organisms/wallet-balance',
      body: {},
      destinationModel: behindCode(openTo('WALLET')),
    };
    // The line's half has no condition, because welcome sends signed-in customers without a line
    // to the other card. Used by itself, this block would show a line to them too.
    return {
      text: say(GREETING),
      msisdn,
      myLine: {
        label: say({ fr: 'Ma ligne', en: 'My line', ar: 'خطي' }),
        balance: price(''),
        action: line,
      },
      wallet: secretCode ? { label: 'Brivon Money', wallet: price(''), action: wallet } : undefined,
    };
  }),
};

const walletCard = walletCardOf('org_card_s_balance_welcome_v2', ({ customer, say }) => ({
  text: say(GREETING),
  msisdn: customer.msisdn,
  transaction: {
    show: 'true',
    title: say({ fr: 'Mes opérations', en: 'My transactions', ar: 'عملياتي' }),
    seeAll: { destination: historyPage() },
  },
}));

/** Customers who have nothing but a wallet see it with their payment code. */
const welcome: Block = {
  ...balances,
  // The test for a customer has to come first, since a guest has no hasLine to read.
  data: (call) => {
    const { customer } = call;
    if (!customer || customer.hasLine) return balances.data?.(call);
    // The block as a whole bears the name of the balances card, so this answer brings the wallet
    // card's name along with its data.
    return { organismName: walletCard.organismName, ...walletCard.data?.(call) };
  },
};

// Some of these blocks give undefined data for some customers: favorites without a secret code,
// transactions without entries, lineSummary without a line.
screen('WELCOME', {
  guests: true,
  forms,
  blocks: {
    welcome,
    signIn: signInCard({ fr: 'Bienvenue sur Tavik', en: 'Welcome to Tavik', ar: 'مرحبًا بك في Tavik' }),
    signInButton,
    quickActions: guarded(complete(quickactionsSmall)),
    banners: complete(contentBanner),
    partners: partnerServices,
    stories: storyCarousel,
    transactions: latestTransactions,
    discover: cardLCarouselOverlay,
    guide,
    lineSummary,
    favorites: homeFavorites,
    featured,
  },
});
