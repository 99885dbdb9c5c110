/*
 * Adds credit to a line, paid from the wallet, by bank card or with a scratch card. The pages hand
 * the choices on in the request body: the number in `otherMsisdn`, the way to pay in `actionType`,
 * then an amount or a card's code, up to a recap and the endpoint that it names. Recap and
 * endpoint each read and check that body anew. The wallet and bank card endpoints pass the credit
 * on as a `deliver` callback, while the scratch card endpoint adds it directly.
 */
import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import type { OrgTopUpEntity } from '@/organisms/transactions/top-up/record';
import { homeNumber, money } from '../../kit/formats';
import { type Call, endpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { sitePage } from '../../kit/sites';
import { contactChoice } from '../../operator/choices';
import { forCustomers } from '../../operator/customer-blocks';
import { sharedSlice } from '../../operator/customers';
import { addCredit, lineOf, TOPPED_UP } from '../../operator/line';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { icon, page, price } from '../../samples/sample';
import { CARD_PAYMENT, placeOrder } from '../web-pages/card-checkout';
import { amountIn, beneficiaryOf, done, forWhom, fromWallet, recapPage, resultOf, seeLine } from './lines';

/**
 * Both ends are accepted: 100 passes `amountIn`, 99 is refused. The amount page receives the same
 * pair, but its description spells the numbers out in three languages and has to be changed along
 * with them.
 */
const LIMITS = { min: 100, max: 100_000 };
const ADDED: Said = { fr: 'Ligne rechargée', en: 'Line topped up', ar: 'تم شحن الخط' };
const CREDIT_ADDED: Said = { fr: 'Crédit ajouté', en: 'Credit added', ar: 'الرصيد المضاف' };

/**
 * Makes the beneficiary explicit for the next request: if no `otherMsisdn` came in, the shown
 * line's number goes out. A number that isn't one of the operator's lines is refused at this
 * point.
 */
const numberOf = (call: SignedIn) => ({ otherMsisdn: beneficiaryOf(call).msisdn });

contactChoice('TOP_UP', (call) => forWhom(call, page('/TopUpTypesPage', 'TOP_UP_TYPES')));

screen('TOP_UP_TYPES', {
  blocks: {
    methods: {
      organismName: 'org_card_content_selection_list',
      sectionTitle: { fr: 'Comment recharger ?', en: 'How will you top up?', ar: 'كيف تريد الشحن؟' },
      data: forCustomers((call): z.input<typeof OrgCardCover> => {
        const { say } = call;
        // Wallet and bank card share one amount page, and only `actionType` tells them apart.
        // Scratch cards skip that page, as the code decides the amount.
        const amountPage = (actionType: string) =>
          page('/AmountChoicePage', 'TOP_UP_AMOUNT', { body: { actionType, ...numberOf(call) } });
        return {
          items: [
            {
              title: say({ fr: 'Sans frais', en: 'No fee', ar: 'بدون رسوم' }),
              subTitle: 'Brivon Money',
              thumbnail: icon('atom_secondaryicon_wallet.svg'),
              destinationModel: fromWallet(call, amountPage('TOP_UP')),
            },
            {
              title: say({ fr: 'Paiement sécurisé', en: 'Secure payment', ar: 'دفع آمن' }),
              subTitle: say({ fr: 'Carte bancaire', en: 'Bank card', ar: 'بطاقة بنكية' }),
              thumbnail: icon('atom_secondaryicon_bankcard.svg'),
              destinationModel: amountPage('TOP_UP_ONLINE'),
            },
            {
              title: say({ fr: 'Code à 14 chiffres', en: '14-digit code', ar: 'رمز من 14 رقمًا' }),
              subTitle: say({ fr: 'Carte à gratter', en: 'Scratch card', ar: 'بطاقة شحن' }),
              thumbnail: icon('atom_secondaryicon_qrcode_outlined.svg'),
              destinationModel: page('/ScanCardPagePath', 'TRANSACTION_RECAP', {
                body: { actionType: 'TOP_UP_SCRATCH_CARD', ...numberOf(call) },
              }),
            },
          ],
        };
      }),
    },
  },
});

screen('TOP_UP_AMOUNT', {
  blocks: {
    amount: {
      organismName: 'org_topup',
      data: forCustomers((call): z.input<typeof OrgTopUpEntity> => {
        // Handed on unchanged to the recap page, where it tells a wallet top-up from one by card.
        const { actionType } = call.body;
        return {
          title: call.say({ fr: 'Quel montant ?', en: 'How much?', ar: 'كم المبلغ؟' }),
          // The app reads from it whether the amount goes by steps.
          balance: { walletBalance: { action: { body: { actionType } } } },
          description: call.say({
            fr: 'Veuillez saisir un montant entre 100 FCFA et 100 000 FCFA',
            en: 'Please enter an amount between 100 FCFA and 100 000 FCFA',
            ar: 'الرجاء إدخال مبلغ بين 100 FCFA و100 000 FCFA',
          }),
          ...LIMITS,
          items: [500, 1_000, 2_000, 5_000].map((francs) => ({ price: price(money(francs)) })),
          destination: recapPage({ actionType, ...numberOf(call) }),
        };
      }),
    },
  },
});

/**
 * `amount` is a number to show and a string in the body, where `amountIn` reads it back. The
 * scratch card endpoint ignores it and looks up `qrCode` again, which is why the code travels
 * along.
 */
const recapOf = (call: SignedIn, amount: number, path: string) => ({
  sectionTitle: call.say({ fr: 'Vous rechargez', en: 'You are topping up', ar: 'أنت تشحن' }),
  title: call.say({ fr: 'Ligne Brivon', en: 'Brivon line', ar: 'خط Brivon' }),
  subTitle: homeNumber(beneficiaryOf(call).msisdn),
  thumbnail: icon('atom_specialicon_topup.svg'),
  amount,
  fee: 0,
  action: { path, body: { amount: String(amount), qrCode: call.body.qrCode, ...numberOf(call) } },
});

recap('TOP_UP', (call) => recapOf(call, amountIn(call, LIMITS), '/line/top-up'));

endpoint('/line/top-up', (call) => {
  const amount = amountIn(call, LIMITS);
  const beneficiary = beneficiaryOf(call);
  const counterpart = homeNumber(beneficiary.msisdn);
  // The amount is negative because it leaves the wallet: a top-up of 1 000 francs is entered as
  // -1000. The line gains the positive amount, and only when `pay` runs `deliver`.
  return pay(
    call,
    { operation: 'TOP_UP', title: TOPPED_UP, counterpart, amount: -amount, fee: 0 },
    { deliver: () => addCredit(lineOf(beneficiary), amount), seeIt: seeLine(call) },
  );
});

recap('TOP_UP_ONLINE', (call) => ({
  ...recapOf(call, amountIn(call, LIMITS), '/line/top-up-online'),
  withoutCode: call.say({ fr: 'À payer par carte', en: 'To pay by card', ar: 'يُدفع بالبطاقة' }),
}));

endpoint('/line/top-up-online', (call): z.input<typeof ActionResponseDTO> => {
  const { customer, language, say } = call;
  const amount = amountIn(call, LIMITS);
  const beneficiary = beneficiaryOf(call);
  // Placing the order adds no credit yet. Beneficiary and amount are checked beforehand and kept
  // by the callback, so delivering doesn't depend on a later request.
  const order = placeOrder({
    customer,
    language,
    amount,
    deliver: () => addCredit(lineOf(beneficiary), amount),
  });
  // The result page is prepared before the payment and travels in `body`. The same `order` goes
  // into the payment page's address and the status request, which ties the two together.
  return {
    destinationModel: {
      title: say(CARD_PAYMENT),
      routeName: '/InAppWebViewPage',
      url: sitePage(call, 'checkout', `/payment?order=${order}`),
      paymentStatus: '/payment/accepted',
      pathPaymentStatus: '/web-payments/status',
      requestPaymentStatus: { order },
      body: { screenData: resultOf(call, { title: ADDED, msisdn: beneficiary.msisdn, francs: amount }) },
    },
  };
});

/** The cards that nobody has used yet, each with its francs. */
const scratchCards = sharedSlice(
  () =>
    new Map([
      ['11112222333344', 1_000],
      ['55556666777788', 5_000],
    ]),
);

const NO_CARD: Said = {
  fr: 'Ce code est incorrect ou a déjà été utilisé.',
  en: 'This code is wrong or has already been used.',
  ar: 'هذا الرمز غير صحيح أو سبق استخدامه.',
};

/**
 * Codes may come in groups: "1111 2222 3333 44" becomes 11112222333344. A missing `qrCode` turns
 * into the text "undefined", which matches no card.
 */
const codeIn = ({ body }: Call) => String(body.qrCode).replaceAll(' ', '');
/**
 * Looks without taking the card, so the recap can show its worth and leave it usable. A used card
 * is gone from the map and is refused like a wrong code.
 */
const worthOf = (call: Call) => scratchCards().get(codeIn(call)) ?? refuse(400, 'NO_CARD', call.say(NO_CARD));

recap('TOP_UP_SCRATCH_CARD', (call) => ({
  ...recapOf(call, worthOf(call), '/line/scratch-card'),
  withoutCode: call.say(CREDIT_ADDED),
}));

endpoint('/line/scratch-card', (call) => {
  const francs = worthOf(call);
  // Found before the card is deleted: if the number is refused, the card keeps its value.
  const beneficiary = beneficiaryOf(call);
  // Nothing is awaited between the lookup and this deletion, so another request in the same
  // process can't use the card in between.
  scratchCards().delete(codeIn(call));
  addCredit(lineOf(beneficiary), francs);
  return done(call, 'TOP_UP', { title: ADDED, msisdn: beneficiary.msisdn, francs });
});
