/*
 * Makes up a network of stores and answers a shop locator from it: the list of stores, the cities,
 * the services and the details screen of one store. A store follows entirely from its index, so
 * the same count gives the same network again. The stores sit in one shared slice, which the
 * control replaces as a whole. List and details go through the same helpers for opening and
 * distance, so both say the same of a store at a given moment.
 */
import type * as z from 'zod/mini';
import type { OrgDescriptionEntity } from '@/organisms/lists/description/record';
import type { OrgContentTextLEntity } from '@/organisms/lists/text-row/record';
import type { StickedButtonWithTitleEntity } from '@/organisms/offers/place-contact/record';
import { metresBetween, type Point } from '@/platform/position';
import { control } from '../../kit/controls';
import {
  type Call,
  type Language,
  openEndpoint,
  publicEndpoint,
  refuse,
  type Said,
  screen,
} from '../../kit/kit';
import { sharedSlice } from '../../operator/customers';
import { icon } from '../../samples/sample';
import { DISTRICTS, type District, REACH, scattered } from './places';

const service = (id: string, type: string, fr: string, en: string, ar: string) => ({
  id,
  type,
  name: { fr, en, ar },
});

/**
 * The order matters: storeAt counts on the first entry and the fourth being the first of each
 * type.
 */
const SERVICES = [
  service('sim', 'BRIVON_TELCO', 'Carte SIM', 'SIM card', 'شريحة الهاتف'),
  service('phones', 'BRIVON_TELCO', 'Téléphones et accessoires', 'Phones and accessories', 'هواتف وملحقات'),
  service('fibre', 'BRIVON_TELCO', 'Internet à la maison', 'Home internet', 'الإنترنت المنزلي'),
  service('cash', 'BRIVON_MONEY', 'Dépôt et retrait', 'Deposits and withdrawals', 'إيداع وسحب'),
  service('account', 'BRIVON_MONEY', 'Ouverture de compte', 'Opening an account', 'فتح حساب'),
  service('abroad', 'BRIVON_MONEY', 'Transfert international', 'Transfers abroad', 'تحويل دولي'),
];

/**
 * Eight spots for fifteen districts make 120 names, just enough for the network as it starts.
 * Changing either list changes where the numbered names begin.
 */
const SPOTS = ['Centre', 'Marché', 'Gare', 'Mairie', 'Carrefour', 'Lycée', 'Stade', 'Poste'];
const STREETS = ['rue des Jardins', 'avenue de la Paix', 'boulevard du Port', 'rue des Palmiers'];
const DAYS = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];

/** From and to which hour. At any time of day, some stores are open and some aren't. */
const HOURS: [number, number][] = [
  [8, 18],
  [0, 24],
  [7, 21],
  [0, 0],
  [8, 20],
  [0, 24],
  [9, 19],
];

/**
 * Stores go round the districts in turn. Index 17 is the third district on the second round, so
 * store-18 is "Brivon Adjamé Marché"; from index 120 on, a number replaces the spot, beginning
 * with "Brivon Plateau 9". A store with an even index has at least SIM cards and one with an odd
 * index at least deposits, so none is without services.
 */
function storeAt(index: number) {
  const district = DISTRICTS[index % DISTRICTS.length] as District;
  const round = Math.floor(index / DISTRICTS.length);
  const spot = round < SPOTS.length ? SPOTS[round] : round + 1;
  // The distance is 0.3 to 0.9 of REACH, which keeps a store off the middle of its district and
  // inside the outline that the map draws.
  const [angle, away] = [round * 2.4 + index, REACH * (0.3 + 0.6 * scattered(index + 1))];
  const point = { lat: district.lat + away * Math.sin(angle), lon: district.lon + away * Math.cos(angle) };
  return {
    id: `store-${index + 1}`,
    name: `Brivon ${district.name} ${spot}`,
    district,
    street: `${3 + ((index * 7) % 90)} ${STREETS[index % STREETS.length]}`,
    phone: `+22527${20_300_000 + index}`,
    // The newest store hasn't been put on the map yet.
    point: index === 119 ? undefined : point,
    hours: HOURS[index % HOURS.length] ?? [0, 0],
    services: SERVICES.filter((_, kind) => kind === 3 * (index % 2) || scattered(7 * index + kind) < 0.4),
  };
}
type Store = ReturnType<typeof storeAt>;

const seed = (length: number) => Array.from({ length }, (_, index) => storeAt(index));
/**
 * The slice is shared, so a change through the control shows for every customer.
 */
const network = sharedSlice(() => ({ stores: seed(120) }));

// A count that isn't a number leaves the network empty, as Array.from takes such a length for 0.
// Ids start again at store-1, so an id may stay valid or vanish with a smaller count.
control('/sandbox/stores', ({ count }) => {
  network().stores = seed(Number(count));
});

/** The country keeps universal time. */
const isOpenNow = ({ hours: [from, to] }: Store, hour = new Date().getUTCHours()) =>
  from <= hour && hour < to;
/**
 * An hour of 24 gives "24:00", which keeps the end of a day apart from its start.
 */
const time = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

/**
 * The list holds a single name, in the language of the call. A plain string, such as a store's
 * name, is the same in all languages.
 */
const names = (name: Said | string, isoCode: Language) => [
  { isoCode, type: null, value: typeof name === 'string' ? name : name[isoCode] },
];
const cityRecord = (city: string, language: Language) => ({
  id: city.toLowerCase(),
  tenantId: 'ci',
  name: names(city, language),
});
const serviceRecord = ({ name, ...rest }: (typeof SERVICES)[number], language: Language) => ({
  ...rest,
  tenantId: 'ci',
  name: names(name, language),
});

/**
 * Both values have to be numbers already, as isInteger turns down "10" in quotes. An offset beyond
 * the end gives an empty page, and the last page may be short.
 */
function pageOf<Row>(rows: Row[], { offset, limit }: Call['body']): Row[] {
  if (!Number.isInteger(offset) || !Number.isInteger(limit))
    refuse(400, 400, 'offset and limit are required.');
  return rows.slice(Number(offset), Number(offset) + Number(limit));
}

/**
 * Without a usable location there is no distance: the list keeps its own order and the texts are
 * left out.
 */
const pointIn = (location: unknown): Point | undefined =>
  typeof Object(location).lat === 'number' ? (location as Point) : undefined;

const metresTo = ({ point }: Store, from?: Point) => (from && point ? metresBetween(from, point) : undefined);

function distanceText(metres: number | undefined, language: Language): string | null {
  if (metres === undefined) return null;
  // Metres are rounded to tens, so from 995 on they would read "1000 m". 994 gives "990 m" and 995
  // gives "1.0 km", or "1,0 km" in French.
  if (metres < 995) return `${10 * Math.round(metres / 10)} m`;
  return `${(metres / 1000).toFixed(1).replace('.', language === 'fr' ? ',' : '.')} km`;
}

publicEndpoint('/store/stores', ({ body, language }) => {
  const { isOpen, city, hasServices, geoDistance } = body;
  const from = pointIn(Object(geoDistance).location);
  // Anything but a list counts as no wish, and every holds for an empty list, so all stores pass.
  // Otherwise a store has to offer all the wanted services, not just one.
  const wanted: unknown[] = Array.isArray(hasServices) ? hasServices : [];
  // Stores without a distance go last. The number is finite on purpose: two infinities would
  // subtract to NaN, while here equal stores give 0 and keep their order.
  const farthest = Number.MAX_SAFE_INTEGER;
  // The filter makes a new array, so sorting it in place leaves the shared network in its own
  // order.
  const found = network()
    .stores.filter(
      (store) =>
        (!isOpen || isOpenNow(store)) &&
        (!city || store.district.city === city) &&
        wanted.every((id) => store.services.some((offered) => offered.id === id)),
    )
    .sort((one, other) => (metresTo(one, from) ?? farthest) - (metresTo(other, from) ?? farthest));
  // The page is cut only after sorting, so that following pages carry on from nearest to farthest.
  return pageOf(found, body).map((store) => {
    const { id, name, district, street, phone, point, hours, services } = store;
    // A store under renovation has the hours 0 to 0. It still sends times, "00:00" twice, and is
    // told apart by closed, which looks at the closing hour.
    const times = { fromTime: time(hours[0]), toTime: time(hours[1]) };
    return {
      id,
      tenantId: 'ci',
      name: names(name, language),
      address: {
        city: cityRecord(district.city, language),
        geoLocation: point ?? null,
        region: `${district.name},`,
        street,
        zipCode: null,
        phone,
      },
      workTimes: DAYS.map((day) => ({ day, closed: !hours[1], times })),
      services: services.map((offered) => serviceRecord(offered, language)),
      isClosed: !isOpenNow(store),
      distance: distanceText(metresTo(store, from), language),
    };
  });
});

// The set keeps each city once, in the order of DISTRICTS, though Abidjan stands there many times.
openEndpoint('/city/cities', ({ language }) =>
  [...new Set(DISTRICTS.map(({ city }) => city))].map((city) => cityRecord(city, language)),
);

openEndpoint('/store/services', ({ body, language }) => {
  // The type is filtered before the page is cut, so offset and limit count within the group. An
  // unknown type gives an empty list.
  const ofGroup = SERVICES.filter(({ type }) => type === body.type);
  return pageOf(ofGroup, body).map((offered) => serviceRecord(offered, language));
});

/**
 * A refusal ends the call, so whoever uses this can rely on having a store.
 */
const storeOf = ({ body, say }: Call): Store =>
  network().stores.find(({ id }) => id === body.itemId) ??
  refuse(404, 404, say({ fr: 'Boutique introuvable.', en: 'Shop not found.', ar: 'المتجر غير موجود.' }));

/**
 * The order of the checks follows HOURS: 0 as closing hour means closed altogether, and 24 is read
 * as open round the clock, so it may only stand beside an opening hour of 0.
 */
function hoursOf({ hours: [from, to] }: Store): Said {
  if (!to) return { fr: 'Fermé pour travaux', en: 'Closed for renovation', ar: 'مغلق للتجديد' };
  if (to === 24) return { fr: 'Jour et nuit', en: 'Day and night', ar: 'على مدار الساعة' };
  return {
    fr: `Tous les jours de ${from} h à ${to} h`,
    en: `Every day from ${time(from)} to ${time(to)}`,
    ar: `كل يوم من ${time(from)} إلى ${time(to)}`,
  };
}

/**
 * Each row looks the store up again from the call, so that no block depends on another having run
 * first.
 */
const row = (label: Said, picture: string, text: (store: Store, call: Call) => string) => ({
  organismName: 'org_content_text_l',
  data: (call: Call): z.input<typeof OrgContentTextLEntity> => ({
    title: call.say(label),
    subTitle: text(storeOf(call), call),
    thumbnail: icon(picture),
  }),
});

screen('SHOP_LOCATOR_DETAILS', {
  guests: true,
  blocks: {
    place: {
      organismName: 'org_sticked_buttons_with_title',
      data: (call): z.input<typeof StickedButtonWithTitleEntity> => {
        const { say, body, language } = call;
        const store = storeOf(call);
        // A store that isn't on the map sends people to the middle of its district. Its distance
        // stays unknown, as metresTo looks at the store's own point only.
        const { lat, lon } = store.point ?? store.district;
        // The location stands directly in the body here, not within geoDistance as for the list.
        // The marks around the distance below isolate it and set it left to right, so that it
        // keeps its order within Arabic text.
        const distance = distanceText(metresTo(store, pointIn(body.location)), language);
        return {
          title: store.name,
          subTitle1: isOpenNow(store)
            ? say({ fr: 'Ouvert', en: 'Open', ar: 'مفتوح' })
            : say({ fr: 'Fermé', en: 'Closed', ar: 'مغلق' }),
          subTitle2: distance && `· \u2066${distance}\u2069`,
          destinationItineraryModel: {
            label: say({ fr: 'Itinéraire', en: 'Directions', ar: 'الاتجاهات' }),
            thumbnail: icon('atom_primaryicon_location_outlined.svg'),
            destinationModel: { location: { lat: lat.toFixed(5), lon: lon.toFixed(5) } },
          },
          destinationCallModel: {
            label: say({ fr: 'Appeler', en: 'Call', ar: 'اتصال' }),
            thumbnail: icon('atom_primaryicon_phone.svg'),
            destinationModel: { destinationType: 'ACTION_CALL', phone: store.phone },
          },
        };
      },
    },
    address: row(
      { fr: 'Adresse', en: 'Address', ar: 'العنوان' },
      'atom_primaryicon_shop_outlined.svg',
      ({ street, district }) => `${district.city} ${district.name}, ${street}`,
    ),
    hours: row(
      { fr: 'Horaires', en: 'Opening hours', ar: 'ساعات العمل' },
      'atom_primaryicon_monthcalendar_outlined.svg',
      (store, { say }) => say(hoursOf(store)),
    ),
    services: {
      organismName: 'org_description',
      sectionTitle: { fr: 'Services', en: 'Services', ar: 'الخدمات' },
      data: (call): z.input<typeof OrgDescriptionEntity> => ({
        description: storeOf(call)
          .services.map(({ name }) => call.say(name))
          .join(' · '),
      }),
    },
  },
});
