/*
 * Defines one set of banners for the wallet and one for the line, and answers requests for the
 * banners of a zone. Each entry hands bannersOf a caption, a scene and the page to open. The
 * endpoint calls the data function of the set it picks, so a refreshed set is built by the same
 * code as the first.
 */
import { publicEndpoint } from '../../kit/kit';
import { topUpPage } from '../../samples/line-pages';
import { bannersOf, contentBanner } from '../../samples/media';
import { page } from '../../samples/sample';
import { giftCardsPage } from '../marketplace/gift-cards';

export const walletBanners = bannersOf('wallet', [
  [{ fr: 'Offrez des livres', en: 'Give the gift of books', ar: 'أهدِ كتبًا لمن تحب' }, 'gift', giftCardsPage],
  [
    { fr: 'Vos courses sans espèces', en: 'Shop without cash', ar: 'تسوّق دون نقود' },
    'market',
    page('/MixteServiceChoicePagePath', 'MERCHANT_PAYMENT_CHOICE'),
  ],
  [
    { fr: 'Parrainez vos proches', en: 'Refer your friends', ar: 'ادعُ أصدقاءك' },
    'person',
    page('/ReferralMainPagePath', 'REFERRAL'),
  ],
]);

export const lineBanners = bannersOf('line', [
  [
    { fr: 'Internet à la maison', en: 'Internet at home', ar: 'الإنترنت في المنزل' },
    'home',
    page('/ResidentialOffersPagePath', 'RESIDENTIAL_OFFERS'),
  ],
  [
    { fr: 'Du crédit pour vos proches', en: 'Top up your family', ar: 'اشحن رصيد عائلتك' },
    'phone',
    topUpPage,
  ],
  [
    { fr: 'L’offre du mois', en: 'Offer of the month', ar: 'عرض الشهر' },
    'music',
    page('/BasicScreenPagePath', 'MONTHLY_OFFER'),
  ],
]);

/** The banners of the day, which blocks ask for again when the customer's money has moved. */
publicEndpoint('/organisms/banners', (call) => {
  // A zone other than 'wallet' or 'line', or none, is not refused: it gets contentBanner.
  const { zone } = call.body;
  const banners = zone === 'wallet' ? walletBanners : zone === 'line' ? lineBanners : contentBanner;
  return { organisms: { org1: banners.data(call) } };
});
