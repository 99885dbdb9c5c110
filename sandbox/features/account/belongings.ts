/*
 * Serves the screens that gather what a customer has: favourites by kind, purchases, running
 * subscriptions and games. Two menus are fixed templates whose rows lead to the other pages. The
 * data screens ask the marketplace helpers afresh on each call and keep nothing here. `running`
 * turns subscriptions into cards for both the services screen and the gaming corner, so a change
 * to its card shape shows in both.
 */
import type * as z from 'zod/mini';
import type { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { money } from '../../kit/formats';
import { type Call, type Said, screen } from '../../kit/kit';
import { favorites } from '../../operator/favorites';
import { type Destination, icon, page, photo, price, type Say } from '../../samples/sample';
import { cardOf, dateIn, pageOf, SERVICES, type Service } from '../marketplace/catalogue';
import { favouritesOf } from '../marketplace/favourites';
import { subscriptionsOf, subscriptionTo } from '../marketplace/subscriptions';
import { myTicketsPage } from '../marketplace/tickets';

/**
 * The title stays in all languages until the template is built; the icon is a file name that goes
 * through `icon` at that moment.
 */
type Row = [title: Said, icon: string, destination: Destination];

/** A page whose template holds everything: the app asks for no data. */
const menu = (name: string, rows: Row[]) =>
  screen(name, {
    // The answer is JSON text rather than an object, with every title already put into the
    // reader's language by `say`.
    template: (say) => {
      const items = rows.map(([title, picture, destinationModel]) => ({
        title: say(title),
        thumbnail: icon(picture),
        destinationModel,
      }));
      return JSON.stringify({
        organisms: { menu: { organismName: 'org_card_description_single_title', items } },
      });
    },
  });

/**
 * The filter travels in the page's body, and one destination page thus serves all three kinds.
 */
const favouritesPage = (filterType: string) =>
  page('/MyFavouritesPagePath', 'MY_FAVORITES', { body: { filterType } });

menu('MY_FAVORITES_CHOICE', [
  [
    { fr: 'Services', en: 'Services', ar: 'الخدمات' },
    'atom_secondaryicon_achatdepass.svg',
    favouritesPage('SERVICE'),
  ],
  [
    { fr: 'Événements', en: 'Events', ar: 'الفعاليات' },
    'atom_secondaryicon_tickets.svg',
    favouritesPage('EVENT'),
  ],
  [
    { fr: 'Marchands', en: 'Merchants', ar: 'التجار' },
    'atom_secondaryicon_merchant.svg',
    favouritesPage('VENDOR'),
  ],
]);

// These are the same strings that the menu above sends as `filterType`. A new kind needs both a
// row there and an entry here.
for (const kind of ['SERVICE', 'EVENT', 'VENDOR'] as const) {
  favorites(kind, ({ customer, say }) =>
    favouritesOf(customer)
      .filter(({ entityType }) => entityType === kind)
      .map((item) => cardOf(say, item)),
  );
}

menu('MY_PURCHASES', [
  [
    { fr: 'Mes services', en: 'My services', ar: 'خدماتي' },
    'atom_secondaryicon_achatdepass.svg',
    page('/MyServices', 'MY_SERVICES'),
  ],
  [{ fr: 'Mes billets', en: 'My tickets', ar: 'تذاكري' }, 'atom_secondaryicon_tickets.svg', myTicketsPage],
  [
    { fr: 'Mes jeux', en: 'My games', ar: 'ألعابي' },
    'atom_secondaryicon_games.svg',
    page('/MyGaminCornerPagePath', 'MY_GAMING_CORNER'),
  ],
]);

const ARROW = icon('atom_primaryicon_right_outlined-1.svg');

/**
 * `dateIn` gives the day and month in each language, so the date inside a sentence is in the
 * language of that sentence.
 */
function renewal(say: Say, at: Date): string {
  const { fr, en, ar } = dateIn(at, { day: 'numeric', month: 'long' });
  return say({ fr: `Prochain paiement le ${fr}`, en: `Next payment on ${en}`, ar: `الدفع التالي في ${ar}` });
}

/**
 * A guest gets an empty list without `subscriptionsOf` being called, which matters because the
 * gaming corner admits guests. Without a filter, all subscriptions are listed.
 */
const running = ({ customer, say }: Call, isListed: (service: Service) => boolean = () => true) =>
  (customer ? subscriptionsOf(customer) : [])
    .filter(({ service }) => isListed(service))
    .map(({ service, renewsAt }) => ({
      title: say(service.title),
      subTitle1: say(service.subTitle),
      subTitle: renewal(say, renewsAt),
      subTitle2: say({ fr: 'Actif', en: 'Active', ar: 'نشط' }),
      price: price(money(service.price)),
      thumbnail: photo(service.scene),
      thumbnailAction: ARROW,
      destinationModel: pageOf(service),
    }));

screen('MY_SERVICES', {
  blocks: {
    services: {
      organismName: 'org_list_details_l_purchaseslist_services',
      // The title, message and link for the empty state are sent even when there are
      // subscriptions; `isEmpty` is what tells the two cases apart, and it is true at zero items.
      data: (call): z.input<typeof OrgDetailsLListEntity> => {
        const { say } = call;
        const items = running(call);
        return {
          items,
          checkEmpty: 'true',
          isEmpty: !items.length,
          title: say({ fr: 'Aucun abonnement', en: 'No subscriptions yet', ar: 'لا توجد اشتراكات' }),
          message: say({
            fr: 'Les services auxquels vous vous abonnez s’afficheront ici.',
            en: 'The services that you subscribe to will appear here.',
            ar: 'ستظهر هنا الخدمات التي تشترك فيها.',
          }),
          thumbnail: icon('org_illustration_empty_space.svg'),
          label: say({ fr: 'Découvrir les services', en: 'Explore the services', ar: 'استكشف الخدمات' }),
          destinationModel: { index: '3' },
        };
      },
    },
  },
});

const isGame = ({ category }: Service) => category === 'games';

screen('MY_GAMING_CORNER', {
  guests: true,
  blocks: {
    own: {
      organismName: 'org_list_details_l_service',
      sectionTitle: { fr: 'Mes jeux', en: 'My games', ar: 'ألعابي' },
      data: (call) => ({ items: running(call, isGame) }),
    },
    others: {
      organismName: 'org_list_card_cover_s',
      sectionTitle: { fr: 'À découvrir', en: 'Discover more', ar: 'اكتشف أيضًا' },
      // A game is offered here while `subscriptionTo` finds nothing for it, so subscribing takes
      // it out of this block at the next load.
      data: ({ customer, say }) => ({
        items: SERVICES.filter((service) => isGame(service) && !subscriptionTo(customer, service.id)).map(
          (game) => cardOf(say, game),
        ),
      }),
    },
  },
});
