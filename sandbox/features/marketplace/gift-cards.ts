import { randomInt } from 'node:crypto';
import type * as z from 'zod/mini';
import type { OrgCardVoucher } from '@/organisms/offers/coupons/record';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import { money } from '../../kit/formats';
import { type Call, endpoint, refuse, type Said, screen } from '../../kit/kit';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import type { Scene } from '../../samples/pictures';
import { icon, page, photo, price } from '../../samples/sample';

const CARDS: [amount: number, Scene, use: Said][] = [
  [
    2_000,
    'press',
    { fr: 'Un magazine ou un poche', en: 'A magazine or a paperback', ar: 'مجلة أو كتاب جيب' },
  ],
  [5_000, 'music', { fr: 'Un roman ou un disque', en: 'A novel or a record', ar: 'رواية أو أسطوانة' }],
  [10_000, 'gift', { fr: 'Un beau livre', en: 'A fine illustrated book', ar: 'كتاب مصوّر فاخر' }],
];
const TITLE: Said = { fr: 'Cartes cadeaux', en: 'Gift cards', ar: 'بطاقات الهدايا' };
const SHOP = 'Librairie de la Riviera';

// Behind a favourite's icon it would otherwise be shown without its template.
export const giftCardsPage = page('/BasicScreenPagePath', 'GIFT_CARDS', { typeScreen: 'dynamic' });

export const giftCards = ({ say }: Pick<Call, 'say'>) => ({
  label: say(TITLE),
  thumbnail: icon('atom_specialicon_new.svg'),
  destinationModel: giftCardsPage,
});

screen('GIFT_CARDS', {
  title: TITLE,
  blocks: {
    cards: {
      organismName: 'org_list_card_without_thumbnail_l',
      sectionTitle: { fr: SHOP, en: SHOP, ar: SHOP },
      data: ({ say }): z.input<typeof OrgCardCover> => ({
        items: CARDS.map(([amount, scene, use]) => ({
          title: `${money(amount)} FCFA`,
          subTitle: say(use),
          cover: photo(scene),
          destinationModel: page('/BasicBottomSheetRouterPath', 'TRANSACTION_RECAP', {
            typeDestination: 'bottomSheet',
            bottomSheetHeight: 'large',
            body: { actionType: 'GIFT_CARD', amount },
          }),
        })),
      }),
    },
  },
});

function amountOf({ body, say }: Call): number {
  const amount = Number(body.amount);
  if (CARDS.some(([value]) => value === amount)) return amount;
  refuse(
    400,
    'AMOUNT_REFUSED',
    say({ fr: 'Cette carte n’existe pas.', en: 'There is no such card.', ar: 'هذه البطاقة غير موجودة.' }),
  );
}

recap('GIFT_CARD', (call) => ({
  sectionTitle: call.say({ fr: 'Vous offrez', en: 'You are giving', ar: 'أنت تهدي' }),
  title: call.say({ fr: 'Une carte cadeau', en: 'A gift card', ar: 'بطاقة هدية' }),
  subTitle: SHOP,
  thumbnail: icon('atom_specialicon_new.svg'),
  amount: amountOf(call),
  fee: 0,
  // The dearest card is confirmed on the code page.
  codePage:
    amountOf(call) < 10_000
      ? undefined
      : call.say({
          fr: 'Votre code secret Brivon Money protège l’achat de cette carte cadeau.',
          en: 'Your Brivon Money secret code protects the purchase of this gift card.',
          ar: 'رمزك السري لحساب Brivon Money يحمي شراء بطاقة الهدية هذه.',
        }),
  action: { path: '/gift-cards/buy', body: { amount: amountOf(call) } },
}));

endpoint('/gift-cards/buy', (call) => {
  const { say } = call;
  const amount = amountOf(call);
  const code = `LIVRES-${randomInt(1000, 10_000)}`;
  const voucher: z.input<typeof OrgCardVoucher> = {
    sectionTitle: say({ fr: 'Le code à offrir', en: 'The code to give away', ar: 'الرمز الذي تهديه' }),
    items: [{ title: code, subTitle: SHOP }],
  };
  return pay(
    call,
    {
      operation: 'GIFT_CARD',
      // Whoever didn't look at the code finds it again with the payment.
      title: { fr: `Cadeau ${code}`, en: `Gift ${code}`, ar: `هدية \u2066${code}\u2069` },
      counterpart: SHOP,
      amount: -amount,
      fee: 0,
    },
    {
      ending: (usual) => ({
        ...usual,
        screenData: {
          ...usual.screenData,
          subtitle: say({ fr: `Code : ${code}`, en: `Code: ${code}`, ar: `الرمز: \u2066${code}\u2069` }),
          extraActions: { organismName: 'org_list_voucher', ...voucher },
        },
        destinationModel: page('/TransactionStatusPagePath'),
        transactionStatusDataBottomSheet: {
          title: say({ fr: 'Carte cadeau achetée', en: 'Gift card bought', ar: 'تم شراء بطاقة الهدية' }),
          price: price(money(amount)),
          buttonPrimary: { title: say({ fr: 'Voir le code', en: 'See the code', ar: 'عرض الرمز' }) },
          buttonSecondary: usual.screenData?.buttonPrimary,
        },
      }),
    },
  );
});
