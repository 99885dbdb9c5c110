/*
 * Registers the WELCOME screen, which guests may open too, and builds the greeting block at its
 * head. The greeting holds masked amounts, and beside each one an action with the path to call for
 * the real figure. The remaining blocks are taken ready-made from the samples and the customer
 * blocks.
 */
import type * as z from 'zod';
import type { OrgCardSBalanceWelcome } from '@/entities/balances';
import { complete, forCustomers, lastTransactions, signInCard } from '../customer-blocks';
import { type Block, screen } from '../kit';
import { cardLCarouselOverlay } from '../samples/card-carousels';
import { contentBanner, storyCarousel } from '../samples/media';
import { quickactionsSmall } from '../samples/quickactions';
import { behindCode, price } from '../samples/sample';

/** Greets the customer. Each balance shows once it is asked for. */
const welcome: Block = {
  organismName: 'org_card_s_balance_welcome',
  data: forCustomers(({ customer, say }): z.input<typeof OrgCardSBalanceWelcome> => {
    const { msisdn, hasLine, secretCode } = customer;
    const line = {
      path: '/organisms/line-balance',
      body: {},
      destinationModel: { access_mode: { accessTo: 'LINE', enable: 'true' } } as const,
    };
    // Built like the line's action, except that its access mode goes through behindCode first.
    const wallet = {
      path: '/organisms/wallet-balance',
      body: {},
      destinationModel: behindCode({ access_mode: { accessTo: 'WALLET', enable: 'true' } }),
    };
    // Either half may be missing: no line gives no myLine, and no secret code gives no wallet. A
    // customer with neither still gets the greeting and the number.
    return {
      text: say({ fr: 'Bonjour', en: 'Hello', ar: 'مرحبًا' }),
      msisdn,
      myLine: hasLine
        ? {
            label: say({ fr: 'Ma ligne', en: 'My line', ar: 'خطي' }),
            balance: price('******'),
            action: line,
          }
        : undefined,
      wallet: secretCode ? { label: 'Brivon Money', wallet: price('******'), action: wallet } : undefined,
    };
  }),
};

screen('WELCOME', {
  guests: true,
  blocks: {
    welcome,
    signIn: signInCard({ fr: 'Bienvenue sur Tavik', en: 'Welcome to Tavik', ar: 'مرحبًا بك في تافيك' }),
    quickActions: complete(quickactionsSmall),
    banners: complete(contentBanner),
    stories: storyCarousel,
    transactions: lastTransactions(3),
    discover: cardLCarouselOverlay,
  },
});
