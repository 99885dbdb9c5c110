/*
 * Checks tickets at an event's entrance: one endpoint tells whether an event exists, the other
 * lets in a ticket's holder once. The admission is kept on the ticket itself.
 */
import { endpoint, refuse, type Said } from '../../kit/kit';
import { EVENTS } from '../marketplace/catalogue';
import { ticketsOf } from '../marketplace/tickets';

// Whoever knows an event's reference counts as its organiser.
const eventOf = (reference: unknown) => EVENTS.find((event) => event.reference === reference);

endpoint('/verifyAccessScanEvent', ({ body }) => eventOf(body.reference) !== undefined);

const UNKNOWN: Said = {
  fr: 'Aucun billet de cet événement n’a ce numéro.',
  en: 'No ticket of this event has this number.',
  ar: 'لا توجد تذكرة لهذه الفعالية بهذا الرقم.',
};
const USED: Said = {
  fr: 'Son porteur est déjà entré.',
  en: 'Its holder has already gone in.',
  ar: 'دخل حاملها بالفعل.',
};

endpoint('/verifyTicketsEvent', ({ body, say }) => {
  const event = eventOf(body.eventReference);
  // An unknown event leaves this undefined, so it gets the same 404 as an unknown ticket.
  const ticket = event && ticketsOf(event).find(({ reference }) => reference === body.ticketReference);
  if (!ticket) refuse(404, 4004, say(UNKNOWN));
  if (ticket.isAdmitted) refuse(409, 4003, say(USED));
  // Set after both refusals; the next scan of this ticket gets 409.
  ticket.isAdmitted = true;
});
