import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { claimsInRedis } from './claims';

/** What Redis says of its memory, and "OK" to all else. */
async function startRedis(policy: string) {
  const memory = `used_memory:1\r\nmaxmemory_policy:${policy}\r\n`;
  const redis = createServer((client) =>
    client.on('data', (commands) => {
      for (const [command] of String(commands).matchAll(/(?<=\*\d+\r\n\$\d+\r\n)\w+/g)) {
        client.write(command === 'INFO' ? `$${memory.length}\r\n${memory}\r\n` : '+OK\r\n');
      }
    }),
  ).listen(0, '127.0.0.1');
  onTestFinished(() => void redis.close());
  await once(redis, 'listening');
  const url = `redis://127.0.0.1:${(redis.address() as AddressInfo).port}`;
  return { redis, url };
}

test.each([
  ['noeviction', 0],
  ['allkeys-lru', 1],
])('a Redis with the policy %s gets %i warnings', async (policy, warnings) => {
  const log = vi.spyOn(console, 'error').mockReset();
  const claims = await claimsInRedis((await startRedis(policy)).url);
  onTestFinished(claims.close);
  expect(await claims.claim('a payment', 60)).toBe(true);
  expect(log).toHaveBeenCalledTimes(warnings);
});

test('the log says when Redis has gone, and when it is back', async () => {
  const log = vi.spyOn(console, 'error').mockReset();
  const { redis, url } = await startRedis('noeviction');
  const connected = once(redis, 'connection');
  const claims = await claimsInRedis(url);
  onTestFinished(claims.close);
  const [client] = await connected;
  client.destroy();
  await vi.waitFor(() => expect(log).toHaveBeenLastCalledWith('Redis is back.'));
  expect(log).toHaveBeenCalledWith('Redis is away:', expect.anything());
});
