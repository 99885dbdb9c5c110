/*
 * Serves a partner's pages in front of the gateway, within the same server. Two maps link the app
 * with these pages: a ticket stands for the call that opened a page, and an order id for a
 * payment. Addresses are made with partnerPage and pass through admit, which adds a ticket;
 * withPartner later looks up both values in the query. An order leads to the checkout and, once
 * posted, to the booking, while a request without one gets the club page.
 */
import { randomUUID } from 'node:crypto';
import type { RequestListener } from 'node:http';
import { money } from '../../kit/formats';
import type { Call, Customer, Said } from '../../kit/kit';
import { book } from '../../operator/books';

/**
 * The web pages of a partner. They stand below the app's own address, as a browser would show those of another server
 * only with its certificate, and their policy takes every right from them that they would have there.
 */
const FOLDER = '/api/partner/';
/**
 * The sandbox lacks allow-same-origin, so the browser gives the page an origin of its own and it
 * can't reach the app's cookies or storage despite the shared host. Scripts stay allowed because
 * the final page runs one. Nothing may be cached, as the content depends on a ticket that works
 * once.
 */
const HEADERS = {
  'content-type': 'text/html; charset=utf-8',
  'cache-control': 'no-store',
  'content-security-policy':
    "default-src 'none'; style-src 'unsafe-inline'; script-src 'unsafe-inline'; frame-ancestors 'self'; sandbox allow-scripts allow-forms",
};

interface Order {
  customer: Customer;
  /**
   * Kept with the order because the payment arrives as a plain HTTP request, without a Call that
   * could translate.
   */
  say: Call['say'];
  amount: number;
  isPaid?: true;
}

/** Who may open a page once, by the ticket in its address. */
const tickets = new Map<string, Call>();
const orders = new Map<string, Order>();

export const partnerPage = ({ headers }: Pick<Call, 'headers'>, page: string) =>
  `http://${headers.get('host')}${FOLDER}${page}`;

/** Lets the partner know who opens the page next; undefined for pages that aren't the partner's. */
export function admit(call: Call, page: string): string | undefined {
  // The prefix includes the host from the call's own headers, so a page under another host gets no
  // ticket.
  if (!page.startsWith(partnerPage(call, ''))) return undefined;
  const ticket = randomUUID();
  tickets.set(ticket, call);
  const address = new URL(page);
  // Sets the ticket beside the parameters already there, so an order id in the address survives.
  address.searchParams.set('ticket', ticket);
  return address.href;
}

export function placeOrder(order: Order): string {
  const id = randomUUID();
  orders.set(id, order);
  return id;
}

export const isPaid = (order: unknown) => orders.get(String(order))?.isPaid === true;

const CARD: Said = { fr: 'Recharge par carte', en: 'Top-up by card', ar: 'شحن بالبطاقة' };

function pay(order: Order): void {
  if (order.isPaid) return;
  // Marked before the booking and without an await after the check, so a form sent twice is booked
  // once.
  order.isPaid = true;
  const { customer, say, amount } = order;
  book(
    { customer, say },
    { operation: 'CARD_TOP_UP', title: CARD, counterpart: '•••• 4242', amount, fee: 0 },
  );
}

const club = (visitor: Call | undefined) => {
  if (!visitor)
    return '<h1>Club</h1><p>Ce lien a déjà servi. / This link has been used. / تم استخدام هذا الرابط.</p>';
  const { say, customer } = visitor;
  const hello = say({ fr: 'Bonjour', en: 'Hello', ar: 'مرحبًا' });
  const points = say({
    fr: 'Vous avez 240 points. Encore 60 et votre prochain café est offert.',
    en: 'You have 240 points. 60 more, and your next coffee is on us.',
    ar: 'لديك 240 نقطة. 60 نقطة أخرى وقهوتك القادمة مجانية.',
  });
  return `<h1>${hello} ${customer?.firstName ?? ''}</h1><p>${points}</p>`;
};

const checkout = ({ say, amount }: Order) => `
  <h1>${say(CARD)}</h1>
  <p>${money(amount)} FCFA · •••• 4242</p>
  <form method="post"><button>${say({ fr: 'Payer', en: 'Pay', ar: 'ادفع' })}</button></form>`;

/**
 * The app can't read the address of a frame with a separate origin, so the page reports its own
 * address to its parent.
 */
const done = ({ say }: Order) => `
  <h1>${say({ fr: 'Merci', en: 'Thank you', ar: 'شكرًا' })}</h1>
  <script>parent.postMessage(location.href, '*')</script>`;

const STYLE = `<meta name="viewport" content="width=device-width"><style>
  body { margin: 0; padding: 32px 24px; font: 16px system-ui; color: #1c1b1f; background: #f4efff }
  button { inline-size: 100%; padding: 14px; border: 0; border-radius: 12px; font: inherit; color: #fff; background: #6b3fd4 }
</style>`;

/** Answers for the partner; everything else is the gateway's. */
export const withPartner =
  (gateway: RequestListener): RequestListener =>
  (request, response) => {
    if (!request.url?.startsWith(FOLDER)) return gateway(request, response);
    // request.url holds only path and query. The base merely makes it parseable, and its host is
    // never used.
    const { pathname, search, searchParams } = new URL(request.url, 'http://partner');
    const page = pathname.slice(FOLDER.length);
    const order = orders.get(searchParams.get('order') ?? '');
    const ticket = searchParams.get('ticket') ?? '';
    if (order && request.method === 'POST') {
      pay(order);
      // The query is passed on unchanged so that the next page finds the same order: a POST to
      // /api/partner/pay?order=7 leads to /api/partner/done?order=7.
      response.writeHead(303, { location: `${FOLDER}done${search}` }).end();
      return;
    }
    const content = order ? (page === 'done' ? done : checkout)(order) : club(tickets.get(ticket));
    // Must follow the lookup above. From now on the ticket finds nobody, so loading the club's
    // address again shows that the link has been used.
    tickets.delete(ticket);
    response.writeHead(200, HEADERS).end(STYLE + content);
  };
