import { err, ok } from 'neverthrow';
import { once } from '@/api/post';
import type { AppException, Outcome } from '@/core/failures';
import { http } from '@/core/http-client';
import { intFromString, isMap } from '@/entities/codecs';

/** Whether the customer may check the tickets of this event. */
export async function verifyAccessScanEvent(reference: string): Promise<Outcome<boolean>> {
  const answer = await http.send({ method: 'POST', path: '/verifyAccessScanEvent', body: { reference } });
  return answer.map(({ status, body }) => status === 200 && body === true);
}

export type StatusTicket = 'checked' | 'already' | 'wrong';

/**
 * The checks whose answers were lost on the way, by ticket. The server may have admitted its holder: checked again as
 * something new, the ticket would count as used. Under the same id, the gateway gives the answer to the first.
 */
const unheard = new Map<string, ReturnType<typeof once>>();

/** Admits the ticket, or says why not. */
export async function verifyTickets(
  eventReference: string,
  ticketReference: string,
): Promise<Outcome<StatusTicket>> {
  const body = { eventReference, ticketReference };
  const ticket = JSON.stringify(body);
  const headers = unheard.get(ticket) ?? once();
  const answer = await http.send({ method: 'POST', path: '/verifyTicketsEvent', body, headers });
  if (answer.isErr() && isLostOnTheWay(answer.error)) unheard.set(ticket, headers);
  else unheard.delete(ticket);
  return answer.map(({ status }): StatusTicket => (status === 200 ? 'checked' : 'wrong')).orElse(verdictIn);
}

/** The gateway's own word that it has no answer is one too: it would only be repeated. */
const isLostOnTheWay = (failure: AppException) =>
  failure.type === 'remote' && failure.kind === 'timeout' && failure.rootException !== undefined;

/** A server that is down, or has ended the session, says nothing about the ticket. */
function verdictIn(failure: AppException): Outcome<StatusTicket> {
  if (failure.type !== 'remote' || !isMap(failure.responseData)) return err(failure);
  const code = intFromString(failure.responseData.code);
  if (code === 4003) return ok('already');
  return code === 4004 || (failure.httpStatus ?? 500) < 500 ? ok('wrong') : err(failure);
}
