import { once } from 'node:events';

/** Settles which of several requests, at this gateway or another, is the first with a name. */
export interface Claims {
  /** True for the first who asks, and for nobody else within `seconds`. False too when that can't be known. */
  claim(name: string, seconds: number): Promise<boolean>;
}

const MOST_CLAIMS = 200_000;

/** For one gateway alone. In a flood the older half of the claims makes room. */
export function claimsInMemory(): Claims {
  let older = new Map<string, number>();
  let newer = new Map<string, number>();
  return {
    async claim(name, seconds) {
      const now = Date.now();
      if ((newer.get(name) ?? older.get(name) ?? 0) > now) return false;
      if (newer.size >= MOST_CLAIMS / 2) [older, newer] = [newer, new Map()];
      newer.set(name, now + seconds * 1000);
      return true;
    },
  };
}

const LONGEST_WAIT = 5_000;

/** For several gateways, and across restarts. Redis sees only the names: give it digests, never a token or a body. */
export async function claimsInRedis(url: string): Promise<Claims & { close(): void }> {
  const { createClient } = await import('@redis/client');
  const redis = createClient({ url, disableOfflineQueue: true, commandsQueueMaxLength: 10_000 });
  let isAway = false;
  redis.on('error', (error: Error) => {
    isAway = true;
    console.error('Redis is away:', error.message);
  });
  redis.on('ready', async () => {
    if (isAway) console.error('Redis is back.');
    isAway = false;
    // Some answer nobody's questions.
    const memory = await redis.info('memory').catch(() => '');
    const [, policy = 'noeviction'] = /maxmemory_policy:([\w-]+)/.exec(memory) ?? [];
    if (policy !== 'noeviction')
      console.error(
        `Redis has the maxmemory-policy ${policy}: it may forget payments, which then go out twice.`,
      );
  });
  redis.connect().catch(() => {});
  // Without Redis the gateway still starts, and serves all but what must happen once.
  await once(redis, 'ready', { signal: AbortSignal.timeout(LONGEST_WAIT) }).catch(() => {});

  return {
    claim: (name, seconds) =>
      new Promise((resolve) => {
        const timer = setTimeout(resolve, LONGEST_WAIT, false);
        redis
          .set(`tavik:${name}`, '1', { condition: 'NX', expiration: { type: 'EX', value: seconds } })
          .then(
            (reply) => resolve(reply === 'OK'),
            () => resolve(false),
          )
          .finally(() => clearTimeout(timer));
      }),
    close: () => redis.destroy(),
  };
}
