/*
 * Registers the marketplace screens as a side effect of being imported. The CHIPS table feeds both
 * the screens behind the tabs and the chip bar that leads to them, so a chip and its screen share
 * one name. Small helpers build blocks whose data is worked out when a call comes in, since texts
 * and some contents depend on who asks. The lists by category and by type share one filter over
 * the catalogue.
 */
import type * as z from 'zod/mini';
import type { OrgTabBarChipEntity } from '@/organisms/controls/tabs/record';
import { type Block, type Call, type Said, screen } from '../../kit/kit';
import {
  cardLCarousel,
  cardMPriceCarousel,
  carouselCardCoverM,
  top3card,
} from '../../samples/card-carousels';
import { cardMGridCircle } from '../../samples/card-grids';
import { type Card, icon } from '../../samples/sample';
import { contentTextLButton } from '../../samples/texts';
import { allItems, cardOf, EVENTS, type Item, PARTNERS, SERVICES } from './catalogue';
import { giftCards } from './gift-cards';
import { homeOffers } from './home-offers';
import { myTicketsPage } from './tickets';

/**
 * Without a customer the wrapped block's data isn't run at all, so that function may count on
 * call.customer being set.
 */
const forCustomers = (block: Block): Block => ({
  ...block,
  data: (call) => call.customer && block.data?.(call),
});

/**
 * Takes a function rather than an array: the list is read anew for a call, and cardOf gets that
 * call's language.
 */
const listOf = (organismName: string, items: (call: Call) => Item[]): Block => ({
  organismName,
  data: (call) => ({ items: items(call).map((item) => cardOf(call.say, item)) }),
});

const linkTo = (card: (call: Call) => Card): Block =>
  forCustomers({
    organismName: 'org_card_description_single_title',
    data: (call) => ({ items: [card(call)] }),
  });

const myTickets = linkTo(({ say }) => ({
  title: say({ fr: 'Mes billets', en: 'My tickets', ar: 'تذاكري' }),
  thumbnail: icon('atom_primaryicon_ticket_outlined.svg'),
  destinationModel: myTicketsPage,
}));

/**
 * The title must follow the spread, so that the label replaces a title that giftCards may bring.
 */
const gifts = linkTo((call) => ({ ...giftCards(call), title: giftCards(call).label }));

const ALL_SERVICES: Said = { fr: 'Tous les services', en: 'All services', ar: 'جميع الخدمات' };

/** The app counts on the events being the third. */
const CHIPS: [screenName: string, label: Said, icon: string, blocks: Record<string, Block>][] = [
  [
    'MARKETPLACE_FOR_YOU',
    { fr: 'Pour vous', en: 'For you', ar: 'لك' },
    'atom_primaryicon_star_outlined.svg',
    {
      events: cardLCarousel,
      deals: cardMPriceCarousel,
      referral: forCustomers(contentTextLButton),
      top3: top3card,
      homeOffers,
      partners: carouselCardCoverM,
    },
  ],
  [
    'MARKETPLACE_SERVICES',
    { fr: 'Services', en: 'Services', ar: 'الخدمات' },
    'atom_primaryicon_grid_outlined.svg',
    {
      categories: cardMGridCircle,
      services: {
        ...listOf('org_list_card_cover_s', () => SERVICES),
        sectionTitle: ALL_SERVICES,
      },
    },
  ],
  [
    'MARKETPLACE_EVENTS',
    { fr: 'Billetterie', en: 'Tickets', ar: 'التذاكر' },
    'atom_primaryicon_monthcalendar_outlined.svg',
    { myTickets, events: listOf('org_list_card_without_thumbnail_l', () => EVENTS) },
  ],
  [
    'MARKETPLACE_SHOPS',
    { fr: 'Boutiques', en: 'Shops', ar: 'المتاجر' },
    'atom_primaryicon_shop_outlined.svg',
    { gifts, partners: listOf('org_list_card_cover_s', () => PARTNERS) },
  ],
];

for (const [screenName, , , blocks] of CHIPS) screen(screenName, { guests: true, blocks });

screen('MARKETPLACE_TAB', {
  guests: true,
  blocks: {
    chips: {
      organismName: 'org_tab_chip_bar',
      // Chips follow the order of the table's rows, so moving a row moves its chip.
      data: ({ say }): z.input<typeof OrgTabBarChipEntity> => ({
        items: CHIPS.map(([screenName, label, picture]) => ({
          label: say(label),
          thumbnail: icon(picture),
          destinationModel: { screenName, destinationType: 'SCREEN', body: { screenName } },
        })),
      }),
    },
  },
});

/**
 * The filter gets the call too, because the category list depends on the request while the lists
 * by type don't.
 */
const grid = (isListed: (item: Item, call: Call) => boolean) => ({
  items: listOf('org_list_card_cover_s', (call) => allItems().filter((item) => isListed(item, call))),
});

// An itemId that matches no category gives an empty list, not a refusal.
screen('ITEMS_BY_CATEGORY', {
  guests: true,
  blocks: grid(({ category }, { body }) => category === body.itemId),
});

/** "See all" hands no title to its page, so each of these brings its own. */
const WHOLE_LISTS: Record<Item['entityType'], Said> = {
  SERVICE: ALL_SERVICES,
  EVENT: { fr: 'Tous les événements', en: 'All events', ar: 'جميع الفعاليات' },
  VENDOR: { fr: 'Tous les partenaires', en: 'All partners', ar: 'جميع الشركاء' },
};

// The screen name comes from the key: VENDOR gives ALL_VENDORS. The Record type makes a new entity
// type fail to compile until it has a title here, and with it a screen.
for (const [type, title] of Object.entries(WHOLE_LISTS)) {
  screen(`ALL_${type}S`, { guests: true, title, blocks: grid(({ entityType }) => entityType === type) });
}
