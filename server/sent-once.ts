import { createHash } from 'node:crypto';
import { bodyOf } from './body';
import type { Backend } from './gateway';

/** The app names with it, each time anew, what must not happen twice. */
const ID = 'x-request-id';

/** How long a repetition finds the answer to the first request. */
const KEPT_FOR = 5 * 60_000;

const MEGABYTE = 1024 * 1024;
const LARGEST_REQUEST = 32 * MEGABYTE;
/** The oldest answers make room for newer ones. */
const MOST_KEPT = 256 * MEGABYTE;

/** What it costs to keep any answer, an empty one too. */
const ENTRY_SIZE = 4 * 1024;

const digest = (content: Buffer | string) => createHash('sha256').update(content).digest('base64');

type Answer = { body: ArrayBuffer; status: number; headers: Headers } | null;
type Kept = { answer: Promise<Answer>; size: number; timer: NodeJS.Timeout };

/**
 * A browser sends a request again by itself when the connection breaks before the answer comes. One with an id goes
 * to the backend once, even if the app has gone meanwhile, and whoever repeats it gets the answer to the first.
 */
export function sentOnce(backend: Backend, mostKept = MOST_KEPT): Backend {
  const kept = new Map<string, Kept>();
  let size = 0;

  function forget(name: string): void {
    const entry = kept.get(name);
    clearTimeout(entry?.timer);
    size -= entry?.size ?? 0;
    kept.delete(name);
  }

  async function ask(path: string, request: Request): Promise<Answer> {
    const answer = await backend(path, request);
    return answer && { body: await answer.arrayBuffer(), status: answer.status, headers: answer.headers };
  }

  function keep(name: string, answer: Promise<Answer>): void {
    const entry = { answer, size: 0, timer: setTimeout(() => forget(name), KEPT_FOR).unref() };
    kept.set(name, entry);
    const measure = (answer: Answer) => {
      if (kept.get(name) !== entry) return;
      entry.size = ENTRY_SIZE + (answer?.body.byteLength ?? 0);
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

  return async (path, request) => {
    const id = request.headers.get(ID);
    if (!id) return backend(path, request);
    const { url, method, headers } = request;
    // Only a request that has come whole counts as sent: the browser repeats one that broke off on its way.
    const body = await bodyOf(request, LARGEST_REQUEST);
    if (!body) return new Response(null, { status: 413 });
    // Whoever has only seen the id in some log gets nobody's answer with it.
    const name = digest([path, id, headers.get('authorization'), digest(body)].join('\n'));
    let answer = kept.get(name)?.answer;
    if (!answer) {
      answer = ask(path, new Request(url, { method, headers, body: body.length ? body : undefined }));
      keep(name, answer);
    }
    const known = await answer;
    return known && new Response(known.body.byteLength ? known.body : null, known);
  };
}
