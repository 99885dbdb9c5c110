/*
 * Offers partner pages as tiles in the wallet and tells the app whether a card payment has gone
 * through. Building the tiles places an order in card-checkout. Its id goes both into the
 * checkout's address and into the later status request, which is how the two meet.
 */
import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import { money } from '../../kit/formats';
import { type Block, endpoint } from '../../kit/kit';
import { sitePage } from '../../kit/sites';
import { forCustomers } from '../../operator/customer-blocks';
import { accessOf } from '../../operator/wallet-access';
import { icon, price, tvPage } from '../../samples/sample';
import { giftCards } from '../marketplace/gift-cards';
import { isPaid, MONEY_ADDED, placeOrder } from './card-checkout';

// An order that is unknown and one that is unpaid get the same answer, since isPaid is false for
// both.
endpoint(
  '/web-payments/status',
  ({ body }): z.input<typeof ActionResponseDTO> => ({
    subscriptionStatus: isPaid(body.order) ? 'SUCCESS' : '',
  }),
);

/**
 * One constant feeds the order, the tile's label and the price shown after payment, so the
 * customer sees the amount that is booked.
 */
const AMOUNT = 5_000;

/** Services that partners offer on web pages of their own: one that knows the customer, and one that takes money. */
export const partnerServices: Block = {
  organismName: 'org_quickactions_small',
  sectionTitle: { fr: 'Chez nos partenaires', en: 'From our partners', ar: 'لدى شركائنا' },
  data: forCustomers((call): z.input<typeof OrgQuickActionsEntity> => {
    const { say, customer, language } = call;
    // Runs each time the block's data is built, so two loads give two independent orders and
    // paying one leaves the other open. Without deliver, the checkout books the 5,000 to the
    // wallet. The language is stored here, so the checkout's address needs no lang, unlike the
    // club's.
    const order = placeOrder({ customer, language, amount: AMOUNT });
    const home = say({ fr: 'Retour à l’accueil', en: 'Back to home', ar: 'العودة إلى الصفحة الرئيسية' });
    const title = say({
      fr: 'Alimenter Brivon Money',
      en: 'Add money to Brivon Money',
      ar: 'إضافة أموال إلى Brivon Money',
    });
    // In the first tile, paymentStatus has to equal the path to which the checkout redirects after
    // payment, and requestPaymentStatus has to use the key "order", which the status endpoint
    // reads from the body.
    return {
      quickActions: [
        {
          label: say({
            fr: `Ajouter ${money(AMOUNT)} FCFA`,
            en: `Add ${money(AMOUNT)} FCFA`,
            ar: `إضافة ${money(AMOUNT)} FCFA`,
          }),
          thumbnail: icon('atom_specialicon_bankcard.svg'),
          destinationModel: {
            title,
            routeName: '/InAppWebViewPage',
            access_mode: accessOf(customer),
            url: sitePage(call, 'checkout', `/payment?order=${order}`),
            paymentStatus: '/payment/accepted',
            pathPaymentStatus: '/web-payments/status',
            requestPaymentStatus: { order },
            body: {
              screenData: {
                title: say(MONEY_ADDED),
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
            url: sitePage(call, 'club', `/?lang=${language}`),
          },
        },
        giftCards(call),
        { label: 'Tavik TV', thumbnail: icon('atom_specialicon_tv.svg'), destinationModel: tvPage },
      ],
    };
  }),
};
