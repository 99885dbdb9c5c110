import { bodyOf } from './body';

const KEPT = 1000;
const LARGEST_BODY = 64 * 1024;

/** Takes the app's analytics, crash and performance events, one JSON object a line, and keeps the last ones. */
export function eventLog({ readable }: { readable: boolean }) {
  let events: unknown[] = [];

  return async (request: Request): Promise<Response> => {
    if (readable && request.method === 'GET') return Response.json(events);
    if (readable && request.method === 'DELETE') {
      events = [];
      return new Response(null, { status: 204 });
    }
    if (request.method !== 'POST') return new Response(null, { status: 405 });
    const body = await bodyOf(request, LARGEST_BODY);
    if (!body) return new Response(null, { status: 413 });
    try {
      const sent = body.toString().split('\n').filter(Boolean);
      events = [...events, ...sent.map((line) => JSON.parse(line))].slice(-KEPT);
      return new Response(null, { status: 204 });
    } catch {
      return new Response(null, { status: 400 });
    }
  };
}
