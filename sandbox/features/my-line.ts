import type * as z from 'zod';
import type { MyLine } from '@/organisms/card-myline-balance/record';
import { complete, forCustomers, signInCard } from '../customer-blocks';
import { type Block, screen } from '../kit';
import { cardConsumption, sectionCardLInfo, sectionCardSInfoSingleList } from '../samples/line';
import { page, price } from '../samples/sample';

const balance: Block = {
  organismName: 'org_card_myline_balance',
  data: forCustomers(({ customer, say }): z.input<typeof MyLine> | undefined =>
    customer.hasLine
      ? {
          label: say({ fr: 'Mon crédit', en: 'My credit', ar: 'رصيدي' }),
          balance: price('******'),
          action: { path: '/organisms/line-balance', body: {}, destinationModel: {} },
          destinationModel: page('/myConsumptionPage', 'MY_CONSUMPTIONS'),
        }
      : undefined,
  ),
};

const consumption = complete(cardConsumption);

screen('MY_LINE', {
  guests: true,
  blocks: {
    balance,
    signIn: signInCard({ fr: 'Votre ligne', en: 'Your line', ar: 'خطك' }),
    consumption: { ...consumption, data: forCustomers((call) => consumption.data?.(call)) },
    packs: sectionCardSInfoSingleList,
    offers: sectionCardLInfo,
  },
});
