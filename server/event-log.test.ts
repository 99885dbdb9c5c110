import { expect, it } from 'vitest';
import { eventLog } from './event-log';

it('keeps the last thousand events and refuses what is no list of events', async () => {
  const events = eventLog({ readable: true });
  const send = async (body: string) =>
    (await events(new Request('http://gateway/collect', { method: 'POST', body }))).status;

  const lines = Array.from({ length: 600 }, (_, number) => JSON.stringify({ number })).join('\n');
  expect(await send(lines)).toBe(204);
  expect(await send(lines)).toBe(204);
  expect(await send('{"number":')).toBe(400);
  expect(await send('x'.repeat(65 * 1024))).toBe(413);

  const kept = await (await events(new Request('http://gateway/collect'))).json();
  expect(kept).toHaveLength(1000);
  expect(kept[0]).toEqual({ number: 200 });
});
