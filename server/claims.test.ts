import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { claimsInRedis } from './claims';

/** What Redis says of its memory, and "OK" to all else. */
async function startRedis(policy: string): Promise<string> {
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
  return `redis://127.0.0.1:${(redis.address() as AddressInfo).port}`;
}

test.each([
  ['noeviction', 0],
  ['allkeys-lru', 1],
])('a Redis with the policy %s gets %i warnings', async (policy, warnings) => {
  const log = vi.spyOn(console, 'error').mockReset();
  const claims = await claimsInRedis(await startRedis(policy));
  onTestFinished(claims.close);
  expect(await claims.claim('a payment', 60)).toBe(true);
  expect(log).toHaveBeenCalledTimes(warnings);
});
