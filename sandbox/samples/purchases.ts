/*
 * Builds sample blocks for what a customer has bought: lists of services, favourites, documents
 * and events, a list of tickets, and a counter for choosing seats. Most rows start as catalogue
 * cards from `services(say)` or `events(say)`, which `bought` turns into purchase rows. Row texts
 * are chosen when a screen calls a sample's `data` with its `say`, so one sample serves all three
 * languages. The lists spread `nothingYet` first and then add their own `items`.
 */
import { OrgCardCoverPrice } from '@/organisms/offers/ticket-counters/record';
import { OrgListTicketEntity } from '@/organisms/offers/tickets/record';
import { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import type { Said } from '../kit/kit';
import { events, services } from './catalogue';
import { type Card, icon, page, photo, price, type Say, sample } from './sample';
import { CONTRACT_PDF } from './terms';

/**
 * The empty state travels with a filled list, so `title` here is the empty state's heading, while
 * the list's own heading is the last argument of `sample`. `isEmpty` is fixed and does not follow
 * the number of items. Without `as const` the flags would widen to `string`, since this helper
 * declares no return type.
 */
const nothingYet = (say: Say) => ({
  checkEmpty: 'true' as const,
  isEmpty: 'false' as const,
  title: say({ fr: 'Aucun achat', en: 'No purchases', ar: 'لا توجد مشتريات' }),
  message: say({ fr: 'Faites-vous plaisir !', en: 'Treat yourself!', ar: 'دلّل نفسك!' }),
  thumbnail: icon('org_illustration_empty_space.svg'),
  label: say({ fr: 'Découvrir', en: 'Explore', ar: 'استكشف' }),
  destinationModel: { index: '3', track: { eventName: 'Purchases Viewed' } },
});

/**
 * Takes the language and trailing icon first, so that the result can go straight to `map`. The
 * card's `subTitle` moves to `subTitle1`, and its date takes the freed place. Only a null or
 * undefined date falls back to the next payment; an empty string would stay.
 */
const bought =
  (say: Say, trailing: string) =>
  ({ title, subTitle, thumbnail, destinationModel, price: amount, date }: Card) => ({
    title,
    subTitle1: subTitle,
    subTitle:
      date ??
      say({
        fr: 'Prochain paiement le 30 juin',
        en: 'Next payment on 30 June',
        ar: 'الدفع التالي في 30 يونيو',
      }),
    subTitle2: say({ fr: 'Actif', en: 'Active', ar: 'نشط' }),
    price: amount,
    thumbnail,
    thumbnailAction: icon(trailing),
    destinationModel,
  });

const MORE = 'atom_primaryicon_right_filled1.svg';

/**
 * The cut comes before `map`, so at most the first two services become rows.
 */
export const purchasedServices = sample('org_list_details_l_purchaseslist_services', OrgDetailsLListEntity)(
  (say) => ({ ...nothingYet(say), items: services(say).slice(0, 2).map(bought(say, MORE)) }),
  { fr: 'Mes services', en: 'My services', ar: 'خدماتي' },
);

export const favourites = sample('org_list_details_l_purchaseslist_favorites', OrgDetailsLListEntity)(
  (say) => ({
    ...nothingYet(say),
    items: services(say).map(bought(say, 'atom_primaryicon_star_filled.svg')),
  }),
  { fr: 'Mes favoris', en: 'My favorites', ar: 'مفضلتي' },
);

/**
 * Written by hand, as a document has no price or payment date. `say(CONTRACT_PDF)` picks an
 * address the way it picks a text: the French PDF for French, the English one for English and
 * Arabic.
 */
export const documents = sample('org_list_details_l_purchaseslist_documents', OrgDetailsLListEntity)(
  (say) => ({
    ...nothingYet(say),
    items: [
      {
        title: say({ fr: 'Contrat de service', en: 'Service contract', ar: 'عقد الخدمة' }),
        subTitle1: say({ fr: 'PDF, 120 ko', en: 'PDF, 120 kB', ar: 'ملف PDF، 120 كيلوبايت' }),
        thumbnail: icon('atom_primaryicon_receipt_filled.svg'),
        thumbnailAction: icon('atom_primaryicon_download_outlined.svg'),
        destinationModel: page('/PdfPagePath', 'DOCUMENT', { itemId: say(CONTRACT_PDF) }),
      },
    ],
  }),
  { fr: 'Documents', en: 'Documents', ar: 'الوثائق' },
);

export const purchasedEvents = sample('org_list_details_l_purchaseslist_events', OrgDetailsLListEntity)(
  (say) => ({ ...nothingYet(say), items: events(say).slice(0, 2).map(bought(say, MORE)) }),
  { fr: 'Mes billets', en: 'My tickets', ar: 'تذاكري' },
);

export const listDetailsLService = sample('org_list_details_l_service', OrgDetailsLListEntity)(
  (say) => ({ ...nothingYet(say), items: services(say).map(bought(say, MORE)) }),
  { fr: 'Services actifs', en: 'Active services', ar: 'الخدمات النشطة' },
);

/**
 * `index + 1` numbers the tickets TK-2025-001 and TK-2025-002. The two zeros are literal, so the
 * width holds only up to nine tickets. `eventReference` repeats the event's `id`, which ties the
 * QR code to its row.
 */
export const ticket = sample(
  'org_ticket',
  OrgListTicketEntity,
)((say) => ({
  ...nothingYet(say),
  items: events(say)
    .slice(0, 2)
    .map(({ id, title, subTitle, date, thumbnail, price: amount }, index) => ({
      id,
      title,
      subTitle1: subTitle,
      subTitle2: say({ fr: 'Place standard', en: 'Standard seat', ar: 'مقعد عادي' }),
      date,
      thumbnail,
      price: amount,
      qrCode: { eventReference: id, ticketReference: `TK-2025-00${index + 1}`, ticketTypeId: 'standard' },
    })),
}));

/**
 * Amounts and quantities are strings, as `price` and the record's fields take them. `left` arrives
 * in the sample as `ticketQuantity`.
 */
const KINDS: [id: string, title: Said, amount: string, tag: string, left: string][] = [
  ['standard', { fr: 'Standard', en: 'Standard', ar: 'عادي' }, '5000', 'ONSALE', '42'],
  ['vip', { fr: 'Carré or', en: 'Gold seats', ar: 'المقاعد الذهبية' }, '15000', 'ONSALE', '3'],
  [
    'last-minute',
    { fr: 'Dernière minute', en: 'Last minute', ar: 'اللحظة الأخيرة' },
    '3000',
    'PLANNED',
    '20',
  ],
];

/**
 * The total starts at 0, while each kind carries its own price. `nbMaxByUser` is 4 for every kind
 * and independent of the stock: the gold seats have only 3 left.
 */
export const ticketCounter = sample('org_card_description_ticketcounter', OrgCardCoverPrice)(
  (say) => ({
    title: say({ fr: 'Total à payer', en: 'Total to pay', ar: 'المبلغ الإجمالي' }),
    label: say({ fr: 'Continuer', en: 'Continue', ar: 'متابعة' }),
    price: price('0'),
    items: KINDS.map(([id, title, amount, tag, ticketQuantity]) => ({
      id,
      title: say(title),
      subTitle1: say({ fr: 'Palais de la culture', en: 'Palace of Culture', ar: 'قصر الثقافة' }),
      thumbnail: photo('concert'),
      price: price(amount),
      tag,
      nbMaxByUser: '4',
      ticketQuantity,
    })),
    destinationModel: page('/RecapSubscriptionPage', 'EVENT_RECAP', { itemId: 'event-jazz' }),
  }),
  { fr: 'Choisissez vos places', en: 'Choose your seats', ar: 'اختر مقاعدك' },
);
