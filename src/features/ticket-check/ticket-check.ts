import { err, ok } from 'neverthrow';
import { unlessRefused } from '@/api/actions';
import { refusalOf } from '@/api/error-messages';
import { sendOnce } from '@/api/send-once';
import type { AppException, Outcome } from '@/core/failures';
import { http } from '@/core/http-client';
import { flag, intFromString, isMap } from '@/entities/codecs';

/** Whether the customer may check the tickets of this event. */
export async function verifyAccessScanEvent(reference: string): Promise<Outcome<boolean>> {
  const answer = await http.send({ method: 'POST', path: '/verifyAccessScanEvent', body: { reference } });
  return answer.map(({ status, body }) => status === 200 && flag.parse(body) === true);
}

export interface Verdict {
  /** "refused" tells nothing of the ticket: the doors may not be open yet. */
  status: 'checked' | 'already' | 'wrong' | 'refused';
  /** Why, in the server's words. */
  reason?: string;
}

/** Admits the ticket, or says why not. */
export async function verifyTickets(
  eventReference: string,
  ticketReference: string,
): Promise<Outcome<Verdict>> {
  const body = { eventReference, ticketReference };
  // Checked again as something new, a ticket whose answer got lost would count as used.
  const answer = await sendOnce({ method: 'POST', path: '/verifyTicketsEvent', body });
  return answer
    .andThen(({ status, body }) =>
      unlessRefused(body).map((): Verdict => ({ status: status === 200 ? 'checked' : 'wrong' })),
    )
    .orElse(verdictIn);
}

/** A server that is down, or has ended the session, says nothing about the ticket. */
function verdictIn(failure: AppException): Outcome<Verdict> {
  if (failure.type !== 'remote' || !isMap(failure.responseData)) return err(failure);
  const code = intFromString(failure.responseData.code);
  const status = code === 4003 ? 'already' : code === 4004 ? 'wrong' : 'refused';
  if (status === 'refused' && failure.fate !== 'refused') return err(failure);
  return ok({ status, reason: refusalOf(failure) });
}
