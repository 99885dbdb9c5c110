import { createHash } from 'node:crypto';
import { type Call, type Handler, noAnswer, REQUEST_ID, type Reply, wholeBody } from './backend';
import type { Claims } from './claims';

/** How long a repetition is known as one, in seconds. */
const KEPT_FOR = 5 * 60;

/** The oldest answers make room for newer ones. */
const MOST_KEPT = 64 * 1024 * 1024;

/** What it costs to keep any answer, an empty one too. */
const ENTRY_SIZE = 8 * 1024;

type Answer = (Omit<Reply, 'body'> & { body?: Buffer }) | null;
type Kept = { answer: Promise<Answer>; size: number; timer: NodeJS.Timeout };

/** Whoever has only seen the id in some log gets nobody's answer with it. */
const nameOf = ({ path, headers, body = Buffer.alloc(0) }: Call) =>
  createHash('sha256')
    .update(JSON.stringify([path, headers[REQUEST_ID], headers.authorization]))
    .update(body)
    .digest('base64url');

/**
 * A browser sends a request again by itself when the connection breaks before the answer comes. One with an id goes
 * to the backend once, even if the app has gone meanwhile. Whoever repeats it gets the answer to the first, or no
 * answer where this process doesn't hold that.
 */
export function sentOnce(backend: Handler, claims: Claims, mostKept = MOST_KEPT): Handler {
  const kept = new Map<string, Kept>();
  let size = 0;

  function forget(name: string): void {
    const entry = kept.get(name);
    clearTimeout(entry?.timer);
    size -= entry?.size ?? 0;
    kept.delete(name);
  }

  async function ask(name: string, call: Call): Promise<Answer> {
    if (!(await claims.claim(`request:${name}`, KEPT_FOR))) return noAnswer('timeout');
    const reply = await backend(call);
    return reply && { ...reply, body: await wholeBody(reply) };
  }

  function keep(name: string, answer: Promise<Answer>): void {
    const entry = { answer, size: 0, timer: setTimeout(() => forget(name), KEPT_FOR * 1000).unref() };
    kept.set(name, entry);
    const measure = (answer: Answer) => {
      if (kept.get(name) !== entry) return;
      entry.size = ENTRY_SIZE + (answer?.body?.length ?? 0);
      size += entry.size;
      // Its place in the line is that of its answer, however long ago it was asked for.
      kept.delete(name);
      kept.set(name, entry);
      for (const [oldest, other] of kept) {
        if (size <= mostKept) break;
        // One that still waits for its answer takes no room yet, and is the likeliest to be repeated.
        if (other.size) forget(oldest);
      }
    };
    answer.then(measure, () => measure(null));
  }

  return (call) => {
    if (!call.headers[REQUEST_ID]) return backend(call);
    const name = nameOf(call);
    let answer = kept.get(name)?.answer;
    if (!answer) {
      answer = ask(name, call);
      keep(name, answer);
    }
    return answer;
  };
}
