/*
 * Builds the sample grids and lists of cards, mostly from the shared catalogue. Categories come
 * from the marketplace feature's own list, so what is added there appears here as well. As with
 * the carousels, a sample takes a content function and, where the section has one, a title.
 */
import { OrgSectionCategoryEntity } from '@/organisms/controls/category-chips/record';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { CATEGORIES as CATEGORY_LIST } from '../features/marketplace/catalogue';
import type { Said } from '../kit/kit';
import { events, partners, services } from './catalogue';
import { type Card, icon, page, type Say, sample, seeAll } from './sample';

const CATEGORIES: Said = { fr: 'Catégories', en: 'Categories', ar: 'الفئات' };

/**
 * Each key of the marketplace list serves as card id, as `itemId` of the page that opens and as
 * the tracked category, so renaming a key changes all three. Two samples with different records
 * use these cards, and a change of shape has to suit both.
 */
const categories = (say: Say): Card[] =>
  Object.entries(CATEGORY_LIST).map(([id, [label, name]]) => ({
    id,
    title: say(label),
    label: say(label),
    thumbnail: icon(name),
    destinationModel: page('/ItemsByCategoryPage', 'ITEMS_BY_CATEGORY', {
      itemId: id,
      track: { eventName: 'Category Clicked', properties: { category: id } },
    }),
  }));

/**
 * Puts services before partners in one grid, though `seeAll` leads to the services alone.
 * `isEmpty` is a fixed text, not worked out from `items`, so it holds only while the catalogue has
 * something to show.
 */
export const cardMGrid = sample('org_card_m_grid', OrgCardCover)(
  (say) => ({
    items: [...services(say), ...partners(say)],
    checkEmpty: 'true',
    isEmpty: 'false',
    seeAll: seeAll(say, page('/ItemsByCategoryPage', 'ALL_SERVICES')),
  }),
  { fr: 'Les plus utilisés', en: 'Most used', ar: 'الأكثر استخدامًا' },
);

export const cardMGridCircle = sample('org_card_m_grid_circle', OrgCardCover)(
  (say) => ({ items: categories(say) }),
  CATEGORIES,
);

export const sectionByCategory = sample('org_sectionbycategory', OrgSectionCategoryEntity)(
  (say) => ({ items: categories(say) }),
  CATEGORIES,
);

/**
 * Both cards open the same page and differ only in texts and icon.
 */
export const cardContentGeneric = sample(
  'org_card_content_generic',
  OrgCardCover,
)((say) => ({
  items: [
    {
      title: say({ fr: 'Mes économies', en: 'My savings', ar: 'مدخراتي' }),
      subTitle: say({ fr: 'Épargner', en: 'Save', ar: 'ادّخر' }),
      thumbnail: icon('atom_secondaryicon_wallet.svg'),
      destinationModel: page('/DevozeServicesByCategoryPagePath', 'DEVOZE_SERVICES_BY_CATEGORY'),
    },
    {
      title: say({ fr: 'Un coup de pouce', en: 'A helping hand', ar: 'دعم سريع' }),
      subTitle: say({ fr: 'Emprunter', en: 'Borrow', ar: 'اقترض' }),
      thumbnail: icon('atom_specialicon_transfertoiban.svg'),
      destinationModel: page('/DevozeServicesByCategoryPagePath', 'DEVOZE_SERVICES_BY_CATEGORY'),
    },
  ],
}));

export const listCardCoverS = sample('org_list_card_cover_s', OrgCardCover)(
  (say) => ({ items: partners(say), checkEmpty: 'true', isEmpty: 'false' }),
  { fr: 'Près de chez vous', en: 'Near you', ar: 'بالقرب منك' },
);

export const listCardCoverCategories = sample('org_list_card_cover_categories', OrgCardCover)(
  (say) => ({ items: events(say) }),
  { fr: 'Sorties', en: 'Going out', ar: 'نزهات' },
);

/**
 * Nothing here is translated, so the function takes no `say`. `max` is a string like the other
 * flags, and the three items stay below it. The last item has a number instead of a name, so '#'
 * stands where the others have initials.
 */
export const thumbnailcardsCarousel = sample(
  'org_thumbnailcards_carousel',
  OrgCardCover,
)(() => ({
  max: '5',
  items: [
    { label: 'Awa Koné', thumbnail: { type: 'LETTERS', value: 'AK' } },
    { label: 'Yasmine Haddad', thumbnail: { type: 'LETTERS', value: 'YH' } },
    { label: '07 01 02 03 04', thumbnail: { type: 'LETTERS', value: '#' } },
  ],
}));
