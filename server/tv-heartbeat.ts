import { createHash, timingSafeEqual } from 'node:crypto';
import * as z from 'zod/mini';
import { type Handler, jsonReply, noAnswer, readJson, wholeBody } from './backend';
import { authoritiesOf, type Configuration } from './configuration';
import { operatorBackend } from './operator-backend';
import { leavesItsFolder } from './plain-path';

/** Addresses without a host lead here. */
const GATEWAY = 'http://gateway';

const Beat = z.object({
  /** Where the platform has said that the beats go. */
  Url: z.string().check(z.refine((address) => URL.canParse(address, GATEWAY))),
  // No "|": it separates the signed fields.
  SessionId: z.string().check(z.regex(/^[^|]+$/)),
  State: z.enum(['playing', 'closed']),
  ProgressSeconds: z.int(),
  DurationSeconds: z.int(),
});

const Answer = z.object({ Status: z.string(), Signature: z.optional(z.string()) });

/** The path of an address below another. */
function pathBelow(base: string, address: string): string | undefined {
  const root = new URL(`${base.replace(/\/+$/, '')}/`, GATEWAY);
  const { origin, pathname, search } = new URL(address, GATEWAY);
  const path = pathname.slice(root.pathname.length - 1);
  const isBelow = origin === root.origin && pathname.startsWith(root.pathname) && !leavesItsFolder(path);
  return isBelow && !path.startsWith('//') ? path + search : undefined;
}

/** Signs a player's heartbeat for the video platform and checks the answer, so that the key stays here. */
export function tvHeartbeat(configuration: Configuration, platform: Handler | undefined): Handler {
  const { base_url_zaroze_di, tv_heartbeat_key: key, tv_heartbeat_origins = [] } = configuration;
  const ca = authoritiesOf(configuration);
  /** By their addresses. Nothing that is signed goes anywhere else. */
  const servers: [string, Handler | undefined][] = [
    [String(base_url_zaroze_di || '/tv'), platform],
    ['/tv', platform],
    ...tv_heartbeat_origins.map((baseUrl): [string, Handler] => [baseUrl, operatorBackend({ baseUrl, ca })]),
  ];
  const sign = (...fields: unknown[]) =>
    createHash('sha256')
      .update(fields.join('|') + key)
      .digest('hex');

  return async ({ body }) => {
    const beat = readJson(Beat, body);
    const [base, server] = servers.find(([base]) => beat && pathBelow(base, beat.Url)) ?? [];
    const path = beat && base && pathBelow(base, beat.Url);
    if (!path) return { status: 400 };
    if (!server || !key) return noAnswer('connection');
    const { SessionId, State, ProgressSeconds, DurationSeconds } = beat;
    const fields = { SessionId, State, ProgressSeconds, DurationSeconds, Timestamp: Date.now() };
    const reply = await server({
      method: 'POST',
      path,
      headers: { 'content-type': 'application/json' },
      body: Buffer.from(JSON.stringify({ ...fields, Signature: sign(...Object.values(fields)) })),
    });
    const answer = reply && readJson(Answer, await wholeBody(reply));
    if (!answer) return noAnswer('connection');
    // With the beat's time in it, an earlier answer can't be played back.
    const expected = Buffer.from(sign(SessionId, fields.Timestamp, answer.Status));
    const given = Buffer.from(answer.Signature?.toLowerCase() ?? '');
    const isGenuine = given.length === expected.length && timingSafeEqual(given, expected);
    return jsonReply({ Status: isGenuine ? answer.Status : 'BadSignature' });
  };
}
