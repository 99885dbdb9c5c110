/*
 * Sells seats for events and shows the tickets on screens and as a PDF. A purchase goes from the
 * seat choice to the recap and then to the payment endpoint; the last two both check the request
 * with seatsAskedFor. Orders of all customers share one list, and the seats left are worked out
 * from it, so there is no separate stock to keep in step. What a customer sees or downloads goes
 * through ordersOf, which narrows that list to their own.
 */
import { randomInt } from 'node:crypto';
import type * as z from 'zod/mini';
import type { OrgCardCoverPrice } from '@/organisms/offers/ticket-counters/record';
import type { OrgListTicketEntity } from '@/organisms/offers/tickets/record';
import type { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { command } from '../../kit/commands';
import { money } from '../../kit/formats';
import { type Call, type Customer, endpoint, refuse, type Said, screen } from '../../kit/kit';
import { pdfLanguage, pdfWithCodes } from '../../kit/pdf';
import { sharedSlice } from '../../operator/customers';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { accessOf } from '../../operator/wallet-access';
import { type Destination, icon, page, photo, price } from '../../samples/sample';
import { dateIn, EVENTS, type Event, itemAmong, type SeatClass, whenOf } from './catalogue';

interface Ticket {
  /** What its QR code says. */
  reference: string;
  /**
   * The catalogue's own object, not a copy: seatsLeft compares it by identity, so a copied class
   * would no longer count as sold.
   */
  seatClass: SeatClass;
  /** Set by the organiser's check. */
  isAdmitted?: boolean;
}

/**
 * The msisdn ties the order to its owner, and event must be the catalogue's own object, because
 * ticketsOf compares by identity.
 */
interface Order {
  id: string;
  msisdn: string;
  event: Event;
  tickets: Ticket[];
}

/** Of all customers, the newest first. */
const orders = sharedSlice((): Order[] => []);

/**
 * Without a customer the msisdn sought is undefined, which no order has, so the list is empty.
 */
export const ordersOf = (customer?: Customer) => orders().filter(({ msisdn }) => msisdn === customer?.msisdn);

/** All that were sold for the event. */
export const ticketsOf = (event: Event): Ticket[] =>
  orders().flatMap((order) => (order.event === event ? order.tickets : []));

/**
 * With 50 seats and 3 tickets sold in this class, 47 are left. Tickets already admitted still
 * count as sold.
 */
const seatsLeft = (event: Event, seatClass: SeatClass) =>
  seatClass.seats - ticketsOf(event).filter((ticket) => ticket.seatClass === seatClass).length;

/**
 * Holds for one seat class within one order: four seats in each of two classes pass together, and
 * a later order starts from zero again.
 */
const MOST_AT_ONCE = 4;

const TEXTS = {
  tickets: { fr: 'Billets', en: 'Tickets', ar: 'تذاكر' },
  soon: { fr: 'Bientôt en vente', en: 'On sale soon', ar: 'ستُطرح للبيع قريبًا' },
  seeThem: { fr: 'Voir mes billets', en: 'See my tickets', ar: 'عرض تذاكري' },
  gone: {
    fr: 'Ces places ne sont plus disponibles.',
    en: 'These seats are no longer available.',
    ar: 'هذه المقاعد لم تعد متاحة.',
  },
  noOrder: { fr: 'Commande introuvable.', en: 'Order not found.', ar: 'الطلب غير موجود.' },
} satisfies Record<string, Said>;

screen('EVENT_TICKET_CHOICE', {
  guests: true,
  blocks: {
    seats: {
      organismName: 'org_card_description_ticketcounter',
      sectionTitle: { fr: 'Choisissez vos places', en: 'Choose your seats', ar: 'اختر مقاعدك' },
      // What is shown here reserves nothing. A class with onSaleAt is announced with its date and
      // without a quantity; the others carry the seats left at the time of the call.
      data: (call): z.input<typeof OrgCardCoverPrice> => {
        const { say, customer } = call;
        const event = itemAmong(EVENTS, call);
        return {
          title: say({ fr: 'Total à payer', en: 'Total to pay', ar: 'المبلغ الإجمالي' }),
          label: say({ fr: 'Continuer', en: 'Continue', ar: 'متابعة' }),
          price: price('0'),
          items: event.classes.map((seatClass) => {
            // Sent apart from nbMaxByUser, which stays at the limit per order even when fewer
            // seats are left.
            const left = seatsLeft(event, seatClass);
            return {
              id: seatClass.id,
              title: say(seatClass.title),
              thumbnail: icon('atom_primaryicon_ticket_outlined.svg'),
              price: price(String(seatClass.price)),
              nbMaxByUser: String(MOST_AT_ONCE),
              ...(seatClass.onSaleAt
                ? {
                    tag: 'PLANNED',
                    subTitle1: say(TEXTS.soon),
                    date: say(dateIn(seatClass.onSaleAt, { dateStyle: 'long' })),
                  }
                : { tag: 'ONSALE', ticketQuantity: String(left) }),
            };
          }),
          destinationModel: page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', {
            itemId: event.id,
            body: { actionType: 'BUY_TICKETS' },
            access_mode: accessOf(customer),
          }),
        };
      },
    },
  },
});

/** The seats that a request asks for, as long as they can all be had. */
function seatsAskedFor(call: Call) {
  const event = itemAmong(EVENTS, call);
  // One answer for malformed, unavailable and excessive requests alike. As refuse doesn't return,
  // gone() can stand wherever a value is expected.
  const gone = () => refuse(400, 'SEATS_GONE', call.say(TEXTS.gone));
  const { tickets } = call.body;
  if (!Array.isArray(tickets) || !tickets.length) return gone();
  const lines = tickets.map(({ ticketId, nbr }) => {
    // A class with onSaleAt set is refused even if its id matches, whatever that date is.
    const seatClass = event.classes.find(({ id, onSaleAt }) => id === ticketId && !onSaleAt) ?? gone();
    // With 2 seats left the most is 2, so asking for 3 is refused; with 10 left it is 4.
    const most = Math.min(MOST_AT_ONCE, seatsLeft(event, seatClass));
    // The count must be a whole number above zero, and a number at that: the text "2" is refused.
    return Number.isInteger(nbr) && nbr > 0 && nbr <= most ? { seatClass, count: nbr as number } : gone();
  });
  // Each line was checked on its own, so a class named twice could slip past the limit: with 3
  // seats left, two lines of 2 would both pass and take 4. Fewer distinct classes than lines
  // reveals this.
  if (new Set(lines.map(({ seatClass }) => seatClass)).size < lines.length) return gone();
  // The amount comes from the catalogue's prices, not from the request: 2 seats at 5,000 and 1 at
  // 10,000 make 20,000.
  return {
    event,
    lines,
    amount: lines.reduce((sum, { seatClass, count }) => sum + seatClass.price * count, 0),
  };
}

// Hands the tickets on as they came in, since the payment endpoint checks them again.
recap('BUY_TICKETS', (call) => {
  const { event, lines, amount } = seatsAskedFor(call);
  return {
    sectionTitle: call.say({ fr: 'Vous réservez', en: 'You are booking', ar: 'أنت تحجز' }),
    title: call.say(event.title),
    subTitle: lines
      .map(({ seatClass, count }) => `${count} × ${call.say(seatClass.title)}`)
      .join(call.say({ fr: ', ', en: ', ', ar: '، ' })),
    thumbnail: photo(event.scene),
    amount,
    fee: 0,
    action: { path: '/marketplace/tickets', body: { itemId: event.id, tickets: call.body.tickets } },
  };
});

const orderPage = (orderId: string): Destination =>
  page('/TicketsPurchasedListPagePath', 'ORDER_TICKETS', { itemId: orderId });

endpoint('/marketplace/tickets', (call) => {
  // Checked anew, as others may have bought seats since the recap.
  const { event, lines, amount } = seatsAskedFor(call);
  // A line with a count of 3 becomes three tickets, each with a reference of its own, because
  // people are admitted ticket by ticket.
  const tickets = lines.flatMap(({ seatClass, count }) =>
    Array.from({ length: count }, () => ({ reference: `TK-${randomInt(1e7, 1e8)}`, seatClass })),
  );
  // Made before the payment so that seeIt can lead to its id, but it takes no seats until deliver
  // puts it in the list.
  const order = { id: `ORD-${randomInt(1e7, 1e8)}`, msisdn: call.customer.msisdn, event, tickets };
  const counterpart = call.say(event.title);
  return pay(
    call,
    { operation: 'BUY_TICKETS', title: TEXTS.tickets, counterpart, amount: -amount, fee: 0 },
    {
      deliver: () => orders().unshift(order),
      seeIt: { title: call.say(TEXTS.seeThem), destination: orderPage(order.id) },
    },
  );
});

/**
 * Searches the customer's own orders alone, so another customer's order id gets the same 404 as an
 * unknown one.
 */
const orderOf = ({ customer, say }: Call, orderId: unknown): Order =>
  ordersOf(customer).find(({ id }) => id === orderId) ?? refuse(404, 404, say(TEXTS.noOrder));

/**
 * The actionName must match the command registered below. That command reads orderId and takes the
 * customer from the call, not from the msisdn sent here.
 */
const download = ({ id, msisdn, event }: Order): Destination => ({
  body: { actionName: 'DOWNLOAD_TICKETS', request: { msisdn, orderId: id, eventReference: event.reference } },
  track: { eventName: 'Download Ticket Button Clicked', properties: { item_id: event.id } },
});

export const myTicketsPage = page('/MyTicketsPagePath', 'MY_EVENTS');

screen('MY_EVENTS', {
  blocks: {
    events: {
      organismName: 'org_list_details_l_purchaseslist_events',
      // The button of the empty state leads to index 3, the place of the events among the
      // marketplace's chips, so the two must change together.
      data: ({ customer, say }): z.input<typeof OrgDetailsLListEntity> => ({
        checkEmpty: 'true',
        isEmpty: !ordersOf(customer).length,
        title: say({ fr: 'Aucun billet', en: 'No tickets yet', ar: 'لا توجد تذاكر' }),
        message: say({
          fr: 'Les billets que vous achetez s’afficheront ici.',
          en: 'The tickets that you buy will appear here.',
          ar: 'ستظهر هنا التذاكر التي تشتريها.',
        }),
        thumbnail: icon('org_illustration_empty_space.svg'),
        label: say({ fr: 'Voir les événements', en: 'See the events', ar: 'عرض الفعاليات' }),
        destinationModel: { index: '3' },
        items: ordersOf(customer).map((order) => ({
          title: say(order.event.title),
          subTitle1: say(order.event.subTitle),
          subTitle: say(whenOf(order.event)),
          subTitle2: `${say(TEXTS.tickets)} × ${order.tickets.length}`,
          thumbnail: photo(order.event.scene),
          destinationModel: orderPage(order.id),
          button: {
            thumbnail: icon('atom_primaryicon_download_outlined.svg'),
            destinationModel: download(order),
          },
        })),
      }),
    },
  },
});

screen('ORDER_TICKETS', {
  blocks: {
    tickets: {
      organismName: 'org_ticket',
      // Gives one entry per ticket, not per seat class, since each has its own QR code.
      data: (call): z.input<typeof OrgListTicketEntity> => {
        const { event, tickets } = orderOf(call, call.body.itemId);
        return {
          items: tickets.map(({ reference, seatClass }) => ({
            id: reference,
            title: call.say(event.title),
            subTitle1: call.say(event.subTitle),
            subTitle2: call.say(seatClass.title),
            date: call.say(whenOf(event)),
            thumbnail: photo(event.scene),
            price: price(money(seatClass.price)),
            qrCode: {
              eventReference: event.reference,
              ticketReference: reference,
              ticketTypeId: seatClass.id,
            },
          })),
        };
      },
    },
    download: {
      organismName: 'org_sticked_button',
      // Looks the order up for itself, so this block refuses an unknown order independently of the
      // list above.
      data: (call) => ({
        label: call.say({ fr: 'Télécharger en PDF', en: 'Download as PDF', ar: 'تنزيل بصيغة PDF' }),
        destinationModel: download(orderOf(call, call.body.itemId)),
      }),
    },
  },
});

command('DOWNLOAD_TICKETS', (call, { orderId }) => {
  const { event, tickets } = orderOf(call, orderId);
  // The texts are picked by this language rather than through say, so that a whole page is in the
  // language chosen for the PDF.
  const written = pdfLanguage(call.language);
  // One page per ticket. Its code is the same reference that the ticket's QR code carries on
  // screen, so either one leads to the same ticket.
  const pages = tickets.map(({ reference, seatClass }) => ({
    title: event.title[written],
    lines: [event.subTitle[written], whenOf(event)[written], seatClass.title[written], reference],
    code: reference,
  }));
  return { content: pdfWithCodes(pages) };
});
