import { endpoint, refuse } from '../../kit/kit';
import { EVENTS } from '../marketplace/catalogue';
import { ticketsOf } from '../marketplace/tickets';

// Whoever knows an event's reference counts as its organiser.
const eventOf = (reference: unknown) => EVENTS.find((event) => event.reference === reference);

endpoint('/verifyAccessScanEvent', ({ body }) => eventOf(body.reference) !== undefined);

endpoint('/verifyTicketsEvent', ({ body }) => {
  const event = eventOf(body.eventReference);
  const ticket = event && ticketsOf(event).find(({ reference }) => reference === body.ticketReference);
  if (!ticket) refuse(404, 4004, 'No such ticket.');
  if (ticket.isAdmitted) refuse(409, 4003, 'The ticket has been used.');
  ticket.isAdmitted = true;
});
