import type { Outcome } from '@/core/failures';
import { type Answer, http, type Request } from '@/core/http-client';
import { requestId } from './post';
import { session } from './session';

/** The gateway knows an id as long. */
const KNOWN_FOR = 5 * 60_000;

/** The phone got no answer, not even the gateway's word that there is none. */
const isLost = (answer: Outcome<unknown>): boolean =>
  answer.isErr() && answer.error.type === 'remote' && answer.error.rootException !== undefined;

function sender({ canBeUndone }: { canBeUndone: boolean }) {
  /** The ids of what was sent and got no answer, by what was said. */
  const unheard = new Map<string, ReturnType<typeof requestId>>();
  return async (request: Request): Promise<Outcome<Answer>> => {
    const said = JSON.stringify([session.msisdn, request.method, request.path, request.body]);
    const id = unheard.get(said) ?? requestId();
    const forget = () => unheard.get(said) === id && unheard.delete(said);
    const answer = await http.send({ ...request, headers: { ...request.headers, ...id } });
    if (!isLost(answer)) {
      if (canBeUndone) unheard.clear();
      else forget();
    } else if (!unheard.has(said)) {
      unheard.set(said, id);
      setTimeout(forget, KNOWN_FOR);
    }
    return answer;
  };
}

/**
 * For what a customer sends again when its answer got lost, on whatever page: the same words are the same request, and
 * the gateway gives the answer to the first. Not for payments, where the same again can be meant.
 */
export const sendOnce = sender({ canBeUndone: false });

/**
 * The same for what another request may undo or use up, such as a favourite or a code for signing in: once any was
 * answered, the same again is meant.
 */
export const sendOnceInTurn = sender({ canBeUndone: true });
