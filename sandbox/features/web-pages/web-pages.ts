import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { ExternalSpecificTokenEntity } from '@/entities/external-token';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import { money } from '../../kit/formats';
import { type Block, endpoint, publicEndpoint, refuse, type Said } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { icon, price } from '../../samples/sample';
import { giftCards } from '../marketplace/gift-cards';
import { admit, isPaid, partnerPage, placeOrder } from './partner';

const FOREIGN: Said = {
  fr: 'Cette page ne fait pas partie de nos partenaires.',
  en: 'This page isn’t one of our partners’.',
  ar: 'هذه الصفحة ليست لأحد شركائنا.',
};

publicEndpoint('/web-access', (call): z.input<typeof ExternalSpecificTokenEntity> => {
  const accessLink = admit(call, String(call.body.url));
  return accessLink ? { accessLink, expiresIn: 60 } : refuse(403, 403, call.say(FOREIGN));
});

endpoint(
  '/web-payments/status',
  ({ body }): z.input<typeof ActionResponseDTO> => ({
    subscriptionStatus: isPaid(body.order) ? 'SUCCESS' : '',
  }),
);

const AMOUNT = 5_000;

/** Services that partners offer on web pages of their own: one that knows the customer, and one that takes money. */
export const partnerServices: Block = {
  organismName: 'org_quickactions_small',
  sectionTitle: { fr: 'Chez nos partenaires', en: 'At our partners’', ar: 'لدى شركائنا' },
  data: forCustomers((call): z.input<typeof OrgQuickActionsEntity> => {
    const { say, customer } = call;
    const order = placeOrder({ customer, say, amount: AMOUNT });
    const home = say({ fr: 'Retour à l’accueil', en: 'Back to the home page', ar: 'العودة إلى الرئيسية' });
    const title = say({ fr: 'Recharge par carte', en: 'Top-up by card', ar: 'شحن بالبطاقة' });
    return {
      quickActions: [
        {
          label: title,
          thumbnail: icon('atom_specialicon_topup.svg'),
          destinationModel: {
            title,
            routeName: '/InAppWebViewPage',
            url: partnerPage(call, `checkout?order=${order}`),
            paymentStatus: '/partner/done',
            pathPaymentStatus: '/web-payments/status',
            requestPaymentStatus: { order },
            body: {
              screenData: {
                title: say({ fr: 'Recharge effectuée', en: 'Money added', ar: 'تم الشحن' }),
                price: price(money(AMOUNT)),
                buttonPrimary: { title: home, destination: { popUntilRoot: 'true', index: 0 } },
              },
            },
          },
        },
        {
          label: say({ fr: 'Club fidélité', en: 'Loyalty club', ar: 'نادي الولاء' }),
          thumbnail: icon('atom_specialicon_premium.svg'),
          destinationModel: {
            title: say({ fr: 'Club fidélité', en: 'Loyalty club', ar: 'نادي الولاء' }),
            routeName: '/WebViewWithAuthorizationPagePath',
            url: partnerPage(call, 'club'),
          },
        },
        giftCards(call),
      ],
    };
  }),
};
