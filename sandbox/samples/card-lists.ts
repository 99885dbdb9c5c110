import { OrgCardLExpandable } from '@/organisms/lists/expandable-rows/record';
import { OrgCardVoucher } from '@/organisms/offers/coupons/record';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import type { Said } from '../kit/kit';
import { services } from './catalogue';
import { behindCode, type Card, icon, page, photo, type Say, sample } from './sample';

export const cardDescriptionSingleTitle = sample('org_card_description_single_title', OrgCardCover)(
  (say) => ({
    checkEmpty: 'true',
    isEmpty: 'false',
    items: services(say),
  }),
  { fr: 'Choisissez un service', en: 'Choose a service', ar: 'اختر خدمة' },
);

const LINES: [id: string, title: Said, number: string][] = [
  ['line-main', { fr: 'Ma ligne principale', en: 'My main line', ar: 'خطي الرئيسي' }, '07 07 07 07 07'],
  ['line-home', { fr: 'Box de la maison', en: 'Home router', ar: 'موجّه المنزل' }, '27 20 30 40 50'],
];

export const listCardContentDetail = sample('org_list_card_content_detail', OrgCardCover)(
  (say) => ({
    items: LINES.map(([id, title, number], index) => ({
      id,
      title: say(title),
      subTitle: number,
      thumbnail: icon('atom_primaryicon_phone.svg'),
      icon: index === 0 ? icon('atom_primaryicon_check_outlined.svg') : undefined,
      action: { screenName: 'MY_LINE', body: { screenName: 'MY_LINE', msisdn: number.replaceAll(' ', '') } },
    })),
  }),
  { fr: 'Mes lignes', en: 'My lines', ar: 'خطوطي' },
);

const PAY_WITH: [id: string, title: Said, icon: string][] = [
  [
    'wallet',
    { fr: 'Avec Brivon Money', en: 'With Brivon Money', ar: 'عبر Brivon Money' },
    'atom_secondaryicon_wallet.svg',
  ],
  ['credit', { fr: 'Avec mon crédit', en: 'With my credit', ar: 'من رصيدي' }, 'atom_primaryicon_phone.svg'],
];

export const cardDescriptionDatapass = sample('org_card_description_datapass', OrgCardCover)(
  (say) => ({
    items: PAY_WITH.map(([itemId, title, name], index) => {
      const destination = page('/PassByCategoryPage', 'PASS_BY_CATEGORY_INFO_S', { itemId });
      return {
        title: say(title),
        thumbnail: icon(name),
        destinationModel: index === 0 ? behindCode(destination) : destination,
      };
    }),
  }),
  { fr: 'Comment payer ?', en: 'How will you pay?', ar: 'كيف تريد الدفع؟' },
);

const HELP: [label: Said, icon: string, routeName: string][] = [
  [
    { fr: 'Questions fréquentes', en: 'Common questions', ar: 'الأسئلة الشائعة' },
    'atom_secondaryicon_faq_outlined.svg',
    '/AssistancePagePath',
  ],
  [
    { fr: 'Mes réclamations', en: 'My complaints', ar: 'شكاواي' },
    'atom_secondaryicon_makeclaim.svg',
    '/MyClaimsPagePath',
  ],
  [
    { fr: 'Service client', en: 'Customer service', ar: 'خدمة العملاء' },
    'atom_secondaryicon_customerservices_outlined.svg',
    '/CustomerServicePagePath',
  ],
];

const help = (say: Say): Card[] =>
  HELP.map(([label, name, routeName]) => ({
    title: say(label),
    label: say(label),
    thumbnail: icon(name),
    destinationModel: page(routeName),
  }));

export const list = sample('org_list', OrgCardCover)((say) => ({ items: help(say) }), {
  fr: 'Besoin d’aide ?',
  en: 'Need help?',
  ar: 'هل تحتاج إلى مساعدة؟',
});

export const listCardLActions = sample(
  'org_list_card_l_actions',
  OrgCardCover,
)((say) => ({
  items: [
    {
      label: say({ fr: 'Ajouter aux favoris', en: 'Add to favorites', ar: 'إضافة إلى المفضلة' }),
      thumbnail: icon('atom_secondaryicon_favorites.svg'),
      action: {
        path: '/favorites',
        body: { actionName: 'ADD_FAVORITE', itemId: 'service-music' },
        successMessage: say({
          fr: 'Ajouté à vos favoris',
          en: 'Added to favorites',
          ar: 'أُضيف إلى المفضلة',
        }),
      },
    },
    {
      label: say({ fr: 'Partager', en: 'Share', ar: 'مشاركة' }),
      thumbnail: icon('atom_secondaryicon_share.svg'),
      action: {
        body: {
          actionName: 'SHARE',
          request: { description: say({ fr: 'Sons du pays', en: 'Sounds of home', ar: 'أنغام الوطن' }) },
        },
      },
    },
    {
      label: say({ fr: 'Voir les avis', en: 'See the reviews', ar: 'عرض التعليقات' }),
      thumbnail: icon('atom_secondaryicon_rate.svg'),
      action: { path: '/marketplace/ratings', body: { actionName: 'RATING', itemId: 'service-music' } },
    },
  ],
}));

export const listCardWithoutThumbnailL = sample('org_list_card_without_thumbnail_l', OrgCardCover)(
  (say) => ({ checkEmpty: 'true', isEmpty: 'false', items: services(say) }),
  { fr: 'Mes abonnements', en: 'My subscriptions', ar: 'اشتراكاتي' },
);

export const cardContentSelectionList = sample('org_card_content_selection_list', OrgCardCover)(
  (say) => ({
    items: [
      {
        title: say({ fr: 'Mon numéro', en: 'My number', ar: 'رقمي' }),
        subTitle: '07 07 07 07 07',
        thumbnail: icon('atom_primaryicon_profileinfo_outlined.svg'),
        byPassType: 'MY_NUMBER',
        destinationModel: page('/TopUpTypesPage', 'TOP_UP_TYPES', { body: { actionType: 'TOP_UP' } }),
      },
      {
        title: say({ fr: 'Un autre numéro', en: 'Another number', ar: 'رقم آخر' }),
        subTitle: say({ fr: 'Un proche ou un ami', en: 'Family or a friend', ar: 'قريب أو صديق' }),
        thumbnail: icon('atom_primaryicon_contacts_outlined.svg'),
        byPassType: 'ANOTHER_NUMBER',
        destinationModel: page('/TopUpSelectContactPagePath', 'TOP_UP_TYPES', {
          body: { actionType: 'TOP_UP' },
        }),
      },
    ],
  }),
  { fr: 'Pour qui ?', en: 'For whom?', ar: 'لمن؟' },
);

export const listContentTextLExpandable = sample('org_list_content_text_l_expandable', OrgCardLExpandable)(
  (say) => ({
    items: [
      {
        title: say({ fr: 'Internet à la maison', en: 'Internet at home', ar: 'الإنترنت في المنزل' }),
        subTitle1: say({ fr: 'Sans engagement', en: 'No commitment', ar: 'بدون التزام' }),
        thumbnail: icon('atom_specialicon_home_identity.svg'),
        items: [
          { key: say({ fr: 'Débit', en: 'Speed', ar: 'السرعة' }), value: '50 Mb/s' },
          { key: say({ fr: 'Installation', en: 'Installation', ar: 'التركيب' }), value: '10 000 FCFA' },
        ],
        destinationModel: page('/DetailResidentialOffersPagePath', 'RESIDENTIAL_OFFER', {
          itemId: 'home-50',
        }),
      },
    ],
  }),
  { fr: 'Offres pour la maison', en: 'Home offers', ar: 'عروض المنزل' },
);

export const listVoucher = sample('org_list_voucher', OrgCardVoucher)(
  (say) => ({
    items: [
      {
        id: 'voucher-1',
        title: 'MARCHE-2025',
        subTitle: say({
          fr: '10 % chez Marché frais',
          en: '10% off at Fresh market',
          ar: '10٪ في السوق الطازج',
        }),
        date: say({ fr: 'Jusqu’au 31 août', en: 'Until 31 August', ar: 'حتى 31 أغسطس' }),
        cover: photo('market'),
        thumbnail: photo('market'),
      },
    ],
    button: {
      label: say({ fr: 'Voir tous mes bons', en: 'See all my vouchers', ar: 'عرض جميع قسائمي' }),
      destinationModel: page('/PurchasePage', 'MY_PURCHASES'),
    },
  }),
  { fr: 'Vos bons d’achat', en: 'Your vouchers', ar: 'قسائمك' },
);

export const empty = sample(
  'org_empty',
  OrgCardCover,
)((say) => ({
  title: say({ fr: 'Rien pour le moment', en: 'Nothing yet', ar: 'لا شيء حتى الآن' }),
  message: say({
    fr: 'Vos achats dans la marketplace s’afficheront ici.',
    en: 'What you buy in the marketplace will appear here.',
    ar: 'ستظهر هنا مشترياتك من السوق.',
  }),
  thumbnail: icon('org_illustration_waiting.svg'),
  destinationModel: {
    title: say({ fr: 'Découvrir', en: 'Explore', ar: 'استكشف' }),
    routeName: '/DashboardPage',
    index: '3',
    popUntilRoot: 'true',
  },
}));
