import type * as z from 'zod/mini';
import type { OrgDetailsCard } from '@/organisms/offers/details-head/record';
import type { OrgSubscribeNowEntity } from '@/organisms/offers/subscribe/record';
import { money } from '../../kit/formats';
import { type Block, type Call, type Said, screen } from '../../kit/kit';
import { accessOf } from '../../operator/wallet-access';
import { catalogOverview } from '../../samples/details';
import { type Card, type Destination, call as dial, icon, page, price } from '../../samples/sample';
import {
  allItems,
  cardOf,
  dateIn,
  EVENTS,
  type Item,
  itemAmong,
  PARTNERS,
  SERVICES,
  whenOf,
} from './catalogue';
import { favouriteAction } from './favourites';
import { ratingsOf } from './reviews';
import { subscriptionTo, UNSUBSCRIBE, unsubscribePage } from './subscriptions';

type Offer = z.input<typeof OrgSubscribeNowEntity>;

const itemOf = (call: Call) => itemAmong(allItems(), call);

const ACTION_SHEETS = {
  SERVICE: '/ServiceActionsBottomSheetPagePath',
  EVENT: '/EventActionsBottomSheetPagePath',
  VENDOR: '/PartnerActionsBottomSheetPagePath',
};

/** What can be done with an item: favourite, share, unsubscribe. */
export const actionsSheet = ({ id, entityType }: Item): Destination =>
  page(ACTION_SHEETS[entityType], 'SERVICE_ACTIONS', { itemId: id });

const head: Block = {
  organismName: 'org_detailscard',
  data: (call): z.input<typeof OrgDetailsCard> => {
    const item = itemOf(call);
    const { title, subTitle, cover, thumbnail } = cardOf(call.say, item);
    const options = {
      label: call.say({ fr: 'Options', en: 'Options', ar: 'خيارات' }),
      thumbnail: icon('atom_secondaryicon_option_white.svg'),
      destinationModel: actionsSheet(item),
    };
    return { title, subTitle, cover, thumbnail, actions: [options] };
  },
};

const about: Block = {
  organismName: 'org_description',
  sectionTitle: { fr: 'Présentation', en: 'About', ar: 'نبذة' },
  data: (call) => ({ description: call.say(itemOf(call).about) }),
};

const reviews: Block = { organismName: 'ORG_RATING_REVIEW', data: (call) => ratingsOf(call, itemOf(call)) };

const others = (items: Item[]): Block => ({
  organismName: 'org_card_m_carousel',
  sectionTitle: { fr: 'Vous aimerez aussi', en: 'You may also like', ar: 'قد يعجبك أيضًا' },
  data: (call) => ({
    items: items.filter((item) => item !== itemOf(call)).map((item) => cardOf(call.say, item)),
  }),
});

const fact = (picture: string, say: (call: Call) => [Said, Said] | undefined): Block => ({
  organismName: 'org_content_text_l',
  data: (call) => {
    const [title, subTitle] = say(call)?.map(call.say) ?? [];
    return title ? { title, subTitle, thumbnail: icon(picture) } : undefined;
  },
});

const A_MONTH: Said = { fr: 'par mois', en: 'a month', ar: 'شهريًا' };

screen('SERVICE_DETAILS', {
  guests: true,
  entityType: 'SERVICE',
  blocks: {
    head,
    running: fact('atom_primaryicon_check_outlined.svg', (call) => {
      const subscription = subscriptionTo(call.customer, itemOf(call).id);
      if (!subscription) return undefined;
      const day = dateIn(subscription.renewsAt, { day: 'numeric', month: 'long' });
      return [
        { fr: 'Abonnement actif', en: 'Subscription active', ar: 'الاشتراك مفعّل' },
        {
          fr: `Prochain paiement le ${day.fr}`,
          en: `Next payment on ${day.en}`,
          ar: `الدفع التالي في ${day.ar}`,
        },
      ];
    }),
    subscribe: {
      organismName: 'org_subscribe',
      data: (call): Offer | undefined => {
        const service = itemAmong(SERVICES, call);
        if (subscriptionTo(call.customer, service.id)) return undefined;
        return {
          label: call.say({ fr: 'S’abonner', en: 'Subscribe', ar: 'اشترك' }),
          price: price(`${money(service.price)} FCFA`, call.say(A_MONTH)),
          destinationModel: page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', {
            itemId: service.id,
            body: { actionType: 'SUBSCRIPTION', previousScreen: call.body.previousScreen },
            access_mode: accessOf(call.customer),
          }),
        };
      },
    },
    about,
    reviews,
    excerpts: {
      organismName: catalogOverview.organismName,
      data: (call) => {
        const { section2, section3, section4 } = catalogOverview.data(call);
        const { category } = itemOf(call);
        return {
          section4,
          ...(category === 'video' && { section2 }),
          ...(category === 'music' && { section3 }),
        };
      },
    },
    others: others(SERVICES),
  },
});

screen('EVENT_DETAILS', {
  guests: true,
  entityType: 'EVENT',
  blocks: {
    head,
    when: fact('atom_primaryicon_monthcalendar_outlined.svg', (call) => {
      const event = itemAmong(EVENTS, call);
      return [{ fr: 'Date et heure', en: 'Date and time', ar: 'التاريخ والوقت' }, whenOf(event)];
    }),
    about,
    buy: {
      organismName: 'org_subscribe',
      data: (call): Offer => {
        const { id, price: value } = itemOf(call);
        const amount = `${money(value)} FCFA`;
        return {
          label: call.say({ fr: 'Acheter des billets', en: 'Buy tickets', ar: 'شراء التذاكر' }),
          price: price(
            call.say({ fr: `Dès ${amount}`, en: `From ${amount}`, ar: `ابتداءً من ${amount}` }),
            '',
          ),
          destinationModel: page('/EventTicketsBottomSheetPagePath', 'EVENT_TICKET_CHOICE', { itemId: id }),
        };
      },
    },
    others: others(EVENTS),
  },
});

screen('PARTNER_DETAILS', {
  guests: true,
  entityType: 'VENDOR',
  blocks: {
    head,
    contact: {
      organismName: 'org_subscribe',
      data: (call): Offer => ({
        label: call.say({ fr: 'Contacter', en: 'Get in touch', ar: 'تواصل معنا' }),
        destinationModel: page('/ContactSectionBottomSheet', 'PARTNER_CONTACT', { itemId: itemOf(call).id }),
      }),
    },
    about,
    reviews,
    others: others(PARTNERS),
  },
});

const sheetOf = (name: string, rows: (call: Call) => (Card | false | undefined)[]) =>
  screen(name, {
    guests: true,
    blocks: {
      actions: {
        organismName: 'org_list_card_l_actions',
        data: (call) => ({ sectionTitle: call.say(itemOf(call).title), items: rows(call).filter(Boolean) }),
      },
    },
  });

sheetOf('SERVICE_ACTIONS', (call) => {
  const { say, customer } = call;
  const item = itemOf(call);
  const subscription = subscriptionTo(customer, item.id);
  return [
    customer && favouriteAction(say, customer, item),
    {
      label: say({ fr: 'Partager', en: 'Share', ar: 'مشاركة' }),
      thumbnail: icon('atom_secondaryicon_share.svg'),
      action: {
        body: { actionName: 'SHARE', request: { description: `${say(item.title)} – ${say(item.subTitle)}` } },
      },
    },
    {
      label: say({ fr: 'Lire les avis', en: 'Read the reviews', ar: 'قراءة التعليقات' }),
      thumbnail: icon('atom_secondaryicon_rate.svg'),
      action: { path: '/marketplace/ratings', body: { actionName: 'RATING', itemId: item.id } },
    },
    subscription && {
      label: say(UNSUBSCRIBE),
      thumbnail: icon('atom_primaryicon_close_outlined.svg'),
      destinationModel: unsubscribePage(subscription.service),
    },
  ];
});

sheetOf('PARTNER_CONTACT', (call) => [
  {
    label: call.say({ fr: 'Appeler', en: 'Call', ar: 'اتصال' }),
    thumbnail: icon('atom_primaryicon_phone.svg'),
    destinationModel: dial(itemAmong(PARTNERS, call).phone),
  },
]);
