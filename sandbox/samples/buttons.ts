/*
 * Builds three sample buttons that lead to the gift cards, as an outlined button, a priced button
 * and a card. They differ in record and fields, not in where they go.
 */
import { ItemDataCardCover } from '@/entities/cards';
import { OrgButtonEntity } from '@/organisms/controls/button/record';
import { icon, page, price, sample } from './sample';

/**
 * One object shared by the three samples, so changing it moves them all, and mutating it in one
 * would show in the others.
 */
const giftCards = page('/BasicScreenPagePath', 'GIFT_CARDS');

export const button = sample(
  'org_button',
  OrgButtonEntity,
)((say) => ({
  enabled: 'true',
  expand: 'true',
  mol_button: {
    type: 'ICONTEXT',
    style: 'OUTLINED',
    color: 'SECONDARY',
    text: say({ fr: 'Voir les cartes cadeaux', en: 'See the gift cards', ar: 'عرض بطاقات الهدايا' }),
    icon: icon('atom_primaryicon_right_outlined-1.svg'),
    destinationModel: giftCards,
  },
}));

/**
 * Uses the same record as the card below, but fills label and price where that one fills title and
 * thumbnail.
 */
export const buttonWithPrice = sample(
  'mol_sticked_buttons',
  ItemDataCardCover,
)((say) => ({
  label: say({ fr: 'Offrir une carte', en: 'Give a card', ar: 'إهداء بطاقة' }),
  price: price('5 000'),
  destinationModel: giftCards,
}));

export const cardDescriptionPartialButton = sample(
  'mol_card_description_partial_button',
  ItemDataCardCover,
)((say) => ({
  title: say({ fr: 'Cartes cadeaux', en: 'Gift cards', ar: 'بطاقات الهدايا' }),
  thumbnail: icon('atom_secondaryicon_purchases.svg'),
  destinationModel: giftCards,
}));
