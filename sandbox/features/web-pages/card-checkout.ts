/*
 * Plays a card processor: it keeps orders, shows a payment form and settles an order once. A
 * caller places an order and gets an id, which the checkout's address carries as "order" and with
 * which isPaid can be asked later. A paid order either runs its own delivery or adds the amount to
 * the customer's wallet. Orders live in this process's memory, so a restart forgets them.
 */
import { randomUUID } from 'node:crypto';
import { money } from '../../kit/formats';
import type { Customer, Language, Said } from '../../kit/kit';
import { site } from '../../kit/sites';
import { book } from '../../operator/books';
import { languageOf, partnerPage } from './partner-page';

const BRAND = { name: 'Ivoire Carte', colour: '#0b5c8a' };
/**
 * Serves both as the value filled into the form and as the only number accepted.
 */
const TEST_CARD = '4242 4242 4242 4242';

export const CARD_PAYMENT: Said = { fr: 'Paiement par carte', en: 'Card payment', ar: 'الدفع بالبطاقة' };
export const MONEY_ADDED: Said = { fr: 'Argent ajouté', en: 'Money added', ar: 'تمت إضافة الأموال' };

interface Order {
  customer: Customer;
  language: Language;
  amount: number;
  /** Hands over what was bought. Without it the money goes into the wallet. */
  deliver?: () => void;
  /**
   * Absent until the payment has gone through. Nothing here takes it back.
   */
  isPaid?: true;
}

const orders = new Map<string, Order>();

export function placeOrder(order: Order): string {
  const id = randomUUID();
  orders.set(id, order);
  return id;
}

/**
 * Takes unknown because the id comes from a request body. A missing or unknown id finds no order
 * and counts as unpaid.
 */
export const isPaid = (order: unknown) => orders.get(String(order))?.isPaid === true;

function checkout({ language, amount, deliver }: Order, isDeclined: boolean): Response {
  const say = (texts: Said) => texts[language];
  // The direction is fixed to left-to-right so that digits keep their order on the Arabic page.
  const field = (name: string, label: Said, value: string) =>
    `<label>${say(label)}<input name="${name}" value="${value}" dir="ltr" inputmode="numeric" required></label>`;
  const declined = say({
    fr: 'Votre banque a refusé cette carte. Rien n’a été débité.',
    en: 'Your bank has declined this card. Nothing was charged.',
    ar: 'رفض مصرفك هذه البطاقة. لم يُخصم أي مبلغ.',
  });
  // The form names no action, so it posts to the address it was opened from and the order id in
  // the query comes along. The name beside the amount depends on deliver: a purchase or money for
  // the wallet.
  return partnerPage(
    BRAND,
    language,
    `<section><h1>${say(CARD_PAYMENT)}</h1><p class="row">${deliver ? 'Brivon' : 'Brivon Money'} <strong dir="ltr">${money(amount)} FCFA</strong></p></section>
    <form method="post" target="_top">
      ${isDeclined ? `<p role="alert">${declined}</p>` : ''}
      ${field('card', { fr: 'Numéro de carte', en: 'Card number', ar: 'رقم البطاقة' }, TEST_CARD)}
      <div class="row">
        ${field('expiry', { fr: 'Expiration', en: 'Expiry', ar: 'تاريخ الانتهاء' }, '12/30')}
        ${field('code', { fr: 'Cryptogramme', en: 'Security code', ar: 'رمز الأمان' }, '123')}
      </div>
      <button>${say({ fr: 'Payer', en: 'Pay', ar: 'ادفع' })}</button>
      <small>${say({
        fr: 'Paiement sécurisé. Le marchand ne voit pas votre carte.',
        en: 'Secure payment. The merchant doesn’t see your card.',
        ar: 'دفع آمن. لا يرى التاجر بطاقتك.',
      })}</small>
    </form>`,
  );
}

/** A card processor's checkout, which ends at "/payment/accepted". It takes one card and declines all others. */
site('checkout', async (request) => {
  const { pathname, searchParams } = new URL(request.url);
  const id = searchParams.get('order') ?? '';
  const order = orders.get(id);
  // The order's language wins, so the page matches the app that placed it. The request decides
  // only when there is no order.
  const language = order?.language ?? languageOf(request);
  const say = (texts: Said) => texts[language];
  const notice = (texts: Said, status?: number) =>
    partnerPage(BRAND, language, `<section><h1>${say(texts)}</h1></section>`, status);
  if (!order)
    return notice({ fr: 'Commande introuvable', en: 'Order not found', ar: 'الطلب غير موجود' }, 404);

  // An unpaid order gets the form whatever the path, so opening "/payment/accepted" early doesn't
  // show the notice of success.
  if (!order.isPaid) {
    if (request.method !== 'POST') return checkout(order, false);
    const card = new URLSearchParams(await request.text()).get('card') ?? '';
    // Spaces are dropped on both sides, so 4242424242424242 passes as well as the number in groups
    // of four. Expiry and code aren't compared.
    if (card.replaceAll(' ', '') !== TEST_CARD.replaceAll(' ', '')) return checkout(order, true);
    // Another request may have paid while this one's form came in.
    if (!order.isPaid) {
      const { customer, amount } = order;
      const entry = {
        operation: 'CARD_TOP_UP',
        title: MONEY_ADDED,
        counterpart: '•••• 4242',
        amount,
        fee: 0,
      };
      if (order.deliver) order.deliver();
      else book({ customer, say }, entry);
    }
    // Set after delivery or booking, so if either throws, the order stays unpaid. No await stands
    // between the second check and this line, so no other request can slip in and deliver twice.
    order.isPaid = true;
  }
  if (pathname === '/payment/accepted') {
    return notice({ fr: 'Paiement accepté', en: 'Payment accepted', ar: 'تم قبول الدفع' });
  }
  // Status 303 makes the browser fetch the next page with GET, so reloading it doesn't send the
  // form again. An order that was already paid ends here too.
  return new Response(null, { status: 303, headers: { location: `/payment/accepted?order=${id}` } });
});
