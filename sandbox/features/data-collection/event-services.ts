import { control } from '../../kit/controls';
import type { Json } from '../../kit/kit';
import { otherServer } from '../../kit/other-servers';
import { sharedSlice } from '../../operator/customers';

const MOST_KEPT = 1024 * 1024;

/** The latest batches, as they came. */
const received = sharedSlice(() => ({ batches: [] as string[], size: 0 }));

function keep(batch: string): Response {
  const kept = received();
  kept.batches.push(batch);
  kept.size += batch.length;
  while (kept.size > MOST_KEPT) kept.size -= kept.batches.shift()?.length ?? 0;
  return Response.json({ success: true });
}

otherServer('/analytics', async (request) => {
  if (!request.headers.get('authorization')?.startsWith('Basic ')) return new Response(null, { status: 401 });
  return keep(await request.text());
});

otherServer('/diagnostics', async (request) => keep(await request.text()));

/** What both services have received, each event with a `name` and `properties` whatever its type calls them. */
control('/sandbox/events', () => ({
  events: received()
    .batches.flatMap((text) => (JSON.parse(text) as { batch: Json[] }).batch)
    .map(({ event, traits, ...message }) => ({
      name: event ?? message.userId ?? '',
      properties: traits,
      ...message,
    })),
}));
