/*
 * Takes a shop order from the choice of payment method to the debit in the wallet. The choice, the
 * recap and the payment each put the request body through `orderIn`, so no stage relies on an
 * earlier one having checked it. The recap passes the checked order on as the body for
 * `/mini-programs/pay`. Paying puts the order id in `paidOrders`, which the shop's server reads to
 * answer whether an order is paid.
 */
import { endpoint, Refusal, refuse, type Said, type SignedIn } from '../../kit/kit';
import { paymentMethodChoice } from '../../operator/choices';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { icon, page } from '../../samples/sample';
import { encryptedMsisdnOf } from '../account/account';
import { amountIn, fromWallet, recapPage } from '../line/lines';
import { SANDBOX_PROGRAM } from './program';

/** The shop learns of a payment from the operator, never from the app. */
export const paidOrders = new Set<string>();

const PURCHASE: Said = { fr: 'Achat en boutique', en: 'Shop purchase', ar: 'شراء من المتجر' };
const BACK: Said = { fr: 'Retour à la boutique', en: 'Back to the shop', ar: 'العودة إلى المتجر' };
const NOT_PAYABLE: Said = {
  fr: 'Cette commande ne peut pas être payée.',
  en: 'This order can’t be paid.',
  ar: 'لا يمكن دفع هذا الطلب.',
};

endpoint('/session/validate', () => ({}));

/**
 * Refuses an order unless its id is a string, its currency is XOF and its encrypted number is that
 * of the signed-in customer, so a customer can't pay with another's number. The result holds just
 * these fields and the amount, bounded by 1 and 1,000,000.
 */
function orderIn(call: SignedIn) {
  const { orderId, currency, encryptedMsisdn } = call.body;
  const isTheirs = encryptedMsisdn === encryptedMsisdnOf(call.customer);
  if (typeof orderId !== 'string' || currency !== 'XOF' || !isTheirs) refuse(400, 400, call.say(NOT_PAYABLE));
  return { orderId, currency, encryptedMsisdn, amount: amountIn(call, { min: 1, max: 1_000_000 }) };
}

paymentMethodChoice('PAY_MINIAPP', (call) => [
  {
    title: 'Brivon Money',
    thumbnail: icon('atom_secondaryicon_wallet.svg'),
    destinationModel: fromWallet(call, recapPage({ actionType: 'PAY_MINIAPP', ...orderIn(call) })),
  },
]);

recap('PAY_MINIAPP', (call) => {
  const order = orderIn(call);
  return {
    title: SANDBOX_PROGRAM.name,
    subTitle: call.say(PURCHASE),
    thumbnail: icon('atom_specialicon_paymerchant.svg'),
    amount: order.amount,
    fee: 0,
    action: { path: '/mini-programs/pay', body: order },
  };
});

endpoint('/mini-programs/pay', (call) => {
  const { orderId, amount } = orderIn(call);
  // Comes before `pay`, so a repeated request for a paid order is refused before a second debit.
  if (paidOrders.has(orderId)) refuse(400, 'ALREADY_PAID', call.say(NOT_PAYABLE));
  const buttonPrimary = { title: call.say(BACK) };
  const counterpart = SANDBOX_PROGRAM.name;
  try {
    // The amount turns negative because money leaves the wallet: an order of 5,700 is passed as
    // -5,700.
    return pay(
      call,
      { operation: 'PAY_MINIAPP', title: PURCHASE, counterpart, amount: -amount, fee: 0 },
      {
        deliver: () => paidOrders.add(orderId),
        ending: (usual) => ({
          ...usual,
          destinationModel: page('/TcmppPaymentSuccessPagePath'),
          screenData: { ...usual.screenData, buttonPrimary, buttonSecondary: undefined },
        }),
      },
    );
  } catch (error) {
    // A balance that is too low becomes an ordinary answer with the program's own failure page.
    // Other refusals and unexpected errors go on to the caller.
    if (!(error instanceof Refusal) || error.answer.code !== 'BR_200_200-BALANCE') throw error;
    return {
      subscriptionStatus: 'BLOCKED',
      destinationModel: page('/TcmppPaymentFailedPagePath', undefined, {
        track: { eventName: 'Payment Failed', properties: { operation: 'PAY_MINIAPP' } },
      }),
      screenData: {
        title: call.say({ fr: 'Paiement refusé', en: 'Payment declined', ar: 'تم رفض الدفع' }),
        subtitle: counterpart,
        description: error.message,
        buttonPrimary,
        buttonSecondary: {
          title: call.say({ fr: 'Retour à l’accueil', en: 'Back to home', ar: 'العودة إلى الصفحة الرئيسية' }),
        },
      },
    };
  }
});
