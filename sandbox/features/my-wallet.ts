import type * as z from 'zod';
import type { OrgCardSBalanceEntity } from '@/organisms/card-s-balance/record';
import { complete, forCustomers, lastTransactions, signInCard } from '../customer-blocks';
import { type Block, screen } from '../kit';
import { quickActionCarousel } from '../samples/quickactions';
import { behindCode, price } from '../samples/sample';

const balance: Block = {
  organismName: 'org_card_s_balance',
  data: forCustomers(({ customer, say }): z.input<typeof OrgCardSBalanceEntity> | undefined => {
    if (!customer.secretCode) return undefined;
    const access_mode = { accessTo: 'WALLET', enable: 'true' } as const;
    return {
      title: say({ fr: 'Solde disponible', en: 'Available balance', ar: 'الرصيد المتاح' }),
      balance: price('******'),
      qrCode: 'true',
      isPI: 'false',
      showSubAccount: 'false',
      action: {
        path: '/organisms/wallet-balance',
        body: {},
        destinationModel: behindCode({ access_mode }),
      },
    };
  }),
};

screen('MY_WALLET', {
  guests: true,
  blocks: {
    balance,
    signIn: signInCard({ fr: 'Votre portefeuille', en: 'Your wallet', ar: 'محفظتك' }),
    quickActions: complete(quickActionCarousel),
    transactions: lastTransactions(10),
  },
});
