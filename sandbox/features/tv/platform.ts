import { isMap } from '@/core/parse-json';
import { type Customer, type Json, Refusal, refuse, type Said } from '../../kit/kit';
import { otherServer } from '../../kit/other-servers';
import { streamFile } from './clip';
import { drawPicture } from './posters';
import { tokens } from './viewers';

type TvCall = {
  /** The query of a GET, the body of a POST. */
  given: Json;
  query: URLSearchParams;
  headers: Headers;
  /** Whose login the request proves; it is refused where it proves none. */
  viewer(): Customer;
  /** In the viewer's language, and in French where the request names nobody. */
  say(texts: Said): string;
};

const endpoints = new Map<string, (call: TvCall) => object>();

/** `tvEndpoint('GET /v1/Tile/Search', …)`. It returns the members of its answer, or a whole `Response`. */
export function tvEndpoint(request: `${'GET' | 'POST'} /${string}`, handle: (call: TvCall) => object): void {
  endpoints.set(request, handle);
}

otherServer('/tv', async (request) => {
  const { pathname, searchParams: query } = new URL(request.url);
  if (pathname.startsWith('/pictures/')) return drawPicture(pathname);
  if (pathname.startsWith('/streams/')) return streamFile(pathname.slice('/streams/'.length));
  try {
    const handle = endpoints.get(`${request.method} ${pathname}`) ?? refuse(404, 404);
    const given: unknown =
      request.method === 'GET' ? Object.fromEntries(query) : await request.json().catch(() => {});
    if (!isMap(given)) refuse(400, 400);
    const customer = tokens().logins.get(String(given.token ?? given.Token));
    const answer = handle({
      given,
      query,
      headers: request.headers,
      viewer: () => customer ?? refuse(401, 401),
      say: (texts) => texts[customer?.language ?? 'fr'],
    });
    return answer instanceof Response
      ? answer
      : Response.json({ Result: { Success: true, Code: 0 }, ...answer });
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return Response.json({ Result: { Success: false, Code: error.answer.code } }, { status: error.status });
  }
});
