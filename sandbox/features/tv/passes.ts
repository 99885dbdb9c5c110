/*
 * Puts three TV passes on sale in the marketplace and turns a customer's subscriptions back into
 * the codenames that unlock titles. Loading the module registers each pass as a service under its
 * key in TV_PRODUCTS, and productsOf later looks up subscriptions by that same key. Two sandbox
 * controls change the subscriptions directly: one empties them, the other adds one without a
 * purchase.
 */
import { control } from '../../kit/controls';
import { type Customer, refuse, type Said } from '../../kit/kit';
import { findOrAddCustomer } from '../../operator/customers';
import type { Scene } from '../../samples/pictures';
import { page, tvPage } from '../../samples/sample';
import { addService, SERVICES } from '../marketplace/catalogue';
import { subscriptionsOf, subscriptionTo } from '../marketplace/subscriptions';

type Pass = { codename: string; title: Said; about: Said; scene: Scene; price: number };

/** What unlocks titles, by the id of the marketplace's service that sells it. */
export const TV_PRODUCTS = {
  'tv-cinema': {
    codename: 'cinema',
    title: { fr: 'Pass Cinéma', en: 'Cinema Pass', ar: 'باقة السينما' },
    about: {
      fr: 'Tous les films de Studio Lagune et la chaîne Lagune Ciné, sur deux écrans à la fois.',
      en: 'Every Studio Lagune film and the Lagune Ciné channel, on two screens at a time.',
      ar: 'كل أفلام Studio Lagune وقناة Lagune Ciné، على شاشتين في آن واحد.',
    },
    scene: 'film',
    price: 2_000,
  },
  'tv-series': {
    codename: 'series',
    title: { fr: 'Pass Séries', en: 'Series Pass', ar: 'باقة المسلسلات' },
    about: {
      fr: 'Toutes les saisons de nos séries originales, sur deux écrans à la fois.',
      en: 'Every season of our original series, on two screens at a time.',
      ar: 'كل مواسم مسلسلاتنا الأصلية، على شاشتين في آن واحد.',
    },
    scene: 'film',
    price: 1_200,
  },
  'tv-sport': {
    codename: 'sport',
    title: { fr: 'Pass Sport', en: 'Sport Pass', ar: 'باقة الرياضة' },
    about: {
      fr: 'La chaîne Arène Sport en direct : les matchs, les buts et les coulisses.',
      en: 'The Arène Sport channel, live: the matches, the goals and what goes on behind them.',
      ar: 'قناة Arène Sport مباشرة: المباريات والأهداف والكواليس.',
    },
    scene: 'football',
    price: 2_500,
  },
} satisfies Record<string, Pass>;
/**
 * Titles name their product by these ids, such as 'tv-cinema', while tiles and productsOf speak in
 * codenames, such as 'cinema'. Mixing the two up would make a paid title match no pass.
 */
export type TvProduct = keyof typeof TV_PRODUCTS;

/** TV then opens the title that asked for the pass. */
const backToTv = page('/TavikTvPagePath', 'TAVIK_TV', { popUntilRoot: 'true', refresh: 'true' });

// The codename is taken out here because the rest is spread into the service as it stands.
for (const [id, { codename: _, ...listing }] of Object.entries(TV_PRODUCTS)) {
  addService({
    ...listing,
    id,
    category: 'video',
    subTitle: { fr: 'Sur Tavik TV', en: 'On Tavik TV', ar: 'على Tavik TV' },
    // The button depends on where the customer came from: with previousScreen 'TAVIK_TV' it goes
    // back to the TV page and refreshes it, otherwise it opens tvPage.
    seeIt: ({ say, body }) => ({
      title: say({ fr: 'Regarder', en: 'Watch now', ar: 'شاهد الآن' }),
      destination: body.previousScreen === 'TAVIK_TV' ? backToTv : tvPage,
    }),
  });
}

/** The codenames of the passes that the customer subscribes to. */
export const productsOf = (customer: Customer) =>
  Object.entries(TV_PRODUCTS).flatMap(([id, { codename }]) => (subscriptionTo(customer, id) ? codename : []));

/** All subscriptions have run out. */
control('/sandbox/tv/end-passes', ({ msisdn }) => {
  // The array is emptied in place, so whoever holds the same list sees it empty too. Subscriptions
  // to services other than TV go as well.
  subscriptionsOf(findOrAddCustomer(String(msisdn))).length = 0;
});

/** A subscription taken out somewhere else than in the app. */
control('/sandbox/tv/grant', ({ msisdn, product }) => {
  // An unknown product is refused before the customer is looked up or added. The search covers the
  // whole marketplace, so other services can be granted too.
  const service = SERVICES.find(({ id }) => id === product) ?? refuse(404, 404);
  subscriptionsOf(findOrAddCustomer(String(msisdn))).push({
    service,
    since: new Date(),
    renewsAt: new Date(),
  });
});
