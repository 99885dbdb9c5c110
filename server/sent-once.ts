import type { Backend } from './gateway';

/** The app names with it, each time anew, what must not happen twice. */
const ID = 'x-request-id';

/** How long a repetition finds the answer to the first request. */
const KEPT_FOR = 5 * 60_000;

type Kept = { body: ArrayBuffer; status: number; headers: Headers } | null;

/**
 * A browser sends a request again by itself when the connection breaks before the answer comes. One with an id goes
 * to the backend once, even if the app has gone meanwhile, and whoever repeats it gets the answer to the first.
 */
export function sentOnce(backend: Backend): Backend {
  const answers = new Map<string, Promise<Kept>>();

  async function ask(path: string, { url, method, headers, body }: Request): Promise<Kept> {
    const request = new Request(url, { method, headers, body, duplex: 'half' } as RequestInit);
    const answer = await backend(path, request);
    if (!answer) return null;
    return { body: await answer.arrayBuffer(), status: answer.status, headers: answer.headers };
  }

  return async (path, request) => {
    const id = request.headers.get(ID);
    if (!id) return backend(path, request);
    const name = [path, id, request.headers.get('authorization')].join('\n');
    let answer = answers.get(name);
    if (!answer) {
      answer = ask(path, request);
      answers.set(name, answer);
      setTimeout(() => answers.delete(name), KEPT_FOR).unref();
    }
    const kept = await answer;
    return kept && new Response(kept.body.byteLength ? kept.body : null, kept);
  };
}
