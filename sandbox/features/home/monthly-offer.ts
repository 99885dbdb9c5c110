/*
 * Registers the page of the monthly offer and the screen with its terms, both open to guests. The
 * offer is made of blocks, with a button in the footer that leads to the service itself, while the
 * terms are built directly in data.
 */
import type * as z from 'zod/mini';
import type { OrgConfirmPaymentEntity } from '@/payments/confirm-record';
import { type Said, screen } from '../../kit/kit';
import { complete } from '../../operator/customer-blocks';
import { accessOf } from '../../operator/wallet-access';
import { cardLCarousel } from '../../samples/card-carousels';
import { listContentTextLExpandable } from '../../samples/card-lists';
import { page } from '../../samples/sample';
import { description } from '../../samples/texts';

const TITLE: Said = { fr: 'L’offre du mois', en: 'Offer of the month', ar: 'عرض الشهر' };

screen('MONTHLY_OFFER', {
  title: TITLE,
  guests: true,
  blocks: {
    about: complete(description),
    alsoThere: complete(cardLCarousel),
    questions: complete(listContentTextLExpandable),
  },
  footer: {
    order: {
      organismName: 'org_sticked_buttons',
      // Guests reach this button too, so accessOf may be called without a customer. The flags are
      // the string 'true', not booleans.
      data: ({ say, customer }): z.input<typeof OrgConfirmPaymentEntity> => ({
        labelButton: say({ fr: 'En profiter', en: 'Get the offer', ar: 'استفد منه' }),
        enableConfirm: 'true',
        goToDestination: 'true',
        destinationModel: page('/DetailServicePage', undefined, {
          itemId: 'service-music',
          entityType: 'SERVICE',
          access_mode: accessOf(customer),
        }),
      }),
    },
  },
});

/** Comes whole, without a template. */
screen('OFFER_TERMS', {
  guests: true,
  // Borrows the data of the description block, so its organismName has to be set beside it by
  // hand.
  data: (call) => ({
    screenTitle: call.say({ fr: 'Conditions de l’offre', en: 'Offer terms', ar: 'شروط العرض' }),
    organisms: { terms: { organismName: description.organismName, ...description.data(call) } },
  }),
});
