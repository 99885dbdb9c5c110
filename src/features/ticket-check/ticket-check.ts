import { err, ok } from 'neverthrow';
import { sendOnce } from '@/api/send-once';
import type { AppException, Outcome } from '@/core/failures';
import { http } from '@/core/http-client';
import { flag, intFromString, isMap } from '@/entities/codecs';

/** Whether the customer may check the tickets of this event. */
export async function verifyAccessScanEvent(reference: string): Promise<Outcome<boolean>> {
  const answer = await http.send({ method: 'POST', path: '/verifyAccessScanEvent', body: { reference } });
  return answer.map(({ status, body }) => status === 200 && flag.parse(body) === true);
}

export type StatusTicket = 'checked' | 'already' | 'wrong';

/** Admits the ticket, or says why not. */
export async function verifyTickets(
  eventReference: string,
  ticketReference: string,
): Promise<Outcome<StatusTicket>> {
  const body = { eventReference, ticketReference };
  // Checked again as something new, a ticket whose answer got lost would count as used.
  const answer = await sendOnce({ method: 'POST', path: '/verifyTicketsEvent', body });
  return answer.map(({ status }): StatusTicket => (status === 200 ? 'checked' : 'wrong')).orElse(verdictIn);
}

/** A server that is down, or has ended the session, says nothing about the ticket. */
function verdictIn(failure: AppException): Outcome<StatusTicket> {
  if (failure.type !== 'remote' || !isMap(failure.responseData)) return err(failure);
  const code = intFromString(failure.responseData.code);
  if (code === 4003) return ok('already');
  return code === 4004 || failure.fate === 'refused' ? ok('wrong') : err(failure);
}
