/*
 * Builds sample blocks made mainly of text: rows with a title and subtitle, descriptions in HTML,
 * and a section title with a label. Texts used twice are constants, and `say` picks their language
 * when a screen asks for the data. Several layouts share one record and differ in which of its
 * optional parts they fill.
 */
import { ItemSectionTitleTag } from '@/entities/section';
import { OrgDescriptionEntity, OrgDescriptionWithLabelEntity } from '@/organisms/lists/description/record';
import { OrgContentTextLEntity } from '@/organisms/lists/text-row/record';
import type { Said } from '../kit/kit';
import { icon, page, sample } from './sample';

/**
 * Shared by the plain row and the row with a button, so that the two show the same content and
 * differ only in what can be tapped.
 */
const REFER: Said = { fr: 'Parrainez vos proches', en: 'Refer your friends', ar: 'ادعُ أصدقاءك' };
const REWARD: Said = {
  fr: 'Gagnez 500 FCFA à chaque inscription',
  en: 'Earn 500 FCFA for each sign-up',
  ar: 'اربح 500 FCFA عن كل تسجيل',
};

// As a real backend sends it: an HTML fragment with character references.
const ABOUT: Said = {
  fr: '<p>Toute la musique d&#39;ici, <b>sans publicit&eacute;</b>. &Eacute;coutez en ligne ou gardez vos titres sur votre t&eacute;l&eacute;phone, m&ecirc;me sans r&eacute;seau. R&eacute;siliable &agrave; tout moment.</p>',
  en: '<p>All the music from around here, <b>without ads</b>. Listen online or keep your songs on your phone, even without a network. Cancel at any time.</p>',
  ar: '<p>كل موسيقى بلدك <b>بلا إعلانات</b>. استمع عبر الإنترنت أو احتفظ بأغانيك على هاتفك حتى بدون شبكة. يمكنك الإلغاء في أي وقت.</p>',
};

/**
 * The destination belongs to the row itself, in `detailsDestination`. No section title is passed,
 * so the block comes without a heading.
 */
export const contentTextL = sample(
  'org_content_text_l',
  OrgContentTextLEntity,
)((say) => ({
  title: say(REFER),
  subTitle: say(REWARD),
  thumbnail: icon('atom_illustration_referal_myline.svg'),
  detailsDestination: page('/ReferralMainPagePath', 'REFERRAL'),
}));

/**
 * Same record as the plain row, but the destination goes in `buttonDestination`, beside the
 * `labelButton` that names it.
 */
export const contentTextLButton = sample(
  'org_content_text_l_button',
  OrgContentTextLEntity,
)((say) => ({
  title: say(REFER),
  subTitle: say(REWARD),
  thumbnail: icon('atom_illustration_referal_myline.svg'),
  labelButton: say({ fr: 'Inviter', en: 'Invite', ar: 'دعوة' }),
  buttonDestination: page('/ReferralMainPagePath', 'REFERRAL'),
}));

/**
 * Fills `tag` and keeps the row's own `detailsDestination`, without a button.
 */
export const contentTextLTag = sample(
  'org_content_text_l_tag',
  OrgContentTextLEntity,
)((say) => ({
  title: say({ fr: 'Internet à la maison', en: 'Internet at home', ar: 'الإنترنت في المنزل' }),
  subTitle: say({ fr: 'Installé en 48 h', en: 'Installed in 48 hours', ar: 'التركيب خلال 48 ساعة' }),
  thumbnail: icon('atom_specialicon_home_identity.svg'),
  tag: say({ fr: 'Nouveau', en: 'New', ar: 'جديد' }),
  detailsDestination: page('/ResidentialOffersPagePath', 'RESIDENTIAL_OFFERS'),
}));

/**
 * The HTML of `ABOUT` goes out as it stands: references such as `&eacute;` are not decoded here,
 * so whatever displays the text has to do it.
 */
export const description = sample('org_description', OrgDescriptionEntity)(
  (say) => ({
    description: say(ABOUT),
    destinationModel: page('/termsAndConditionsPagePath', 'TERMS', { itemId: 'service-music' }),
  }),
  { fr: 'Présentation', en: 'About', ar: 'نبذة' },
);

/**
 * Uses a record of its own, in which the label is a `button` object. It has no destination, and
 * `enable` is the string 'true', not a boolean.
 */
export const descriptionWithLabel = sample(
  'org_description_with_label',
  OrgDescriptionWithLabelEntity,
)((say) => ({
  description: say(ABOUT),
  button: {
    label: say({ fr: 'Inclus dans votre pass', en: 'Included in your pass', ar: 'مشمول في باقتك' }),
    enable: 'true',
    thumbnail: icon('atom_primaryicon_check_outlined.svg'),
  },
}));

/**
 * Here the title is part of the data, not the second argument of the builder. The label is the
 * same in every language, so it does not go through `say`.
 */
export const sectionTitleTag = sample(
  'mol_section_title_tag',
  ItemSectionTitleTag,
)((say) => ({
  title: say({ fr: 'Avis des clients', en: 'Customer reviews', ar: 'تعليقات العملاء' }),
  label: '4.6',
  destination: page('/ItemsByCategoryPage', 'ALL_SERVICES'),
}));
