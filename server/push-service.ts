import { createHmac } from 'node:crypto';
import * as z from 'zod/mini';
import { type Handler, jsonReply, noAnswer, type Reply, readJson, wholeBody } from './backend';
import { numberOfCaller } from './caller';
import type { Configuration } from './configuration';

/** No inbox is read further back than this. */
const LIMIT = 100;

const Page = z.object({
  maxPageSize: z._default(z.int().check(z.gte(1), z.lte(LIMIT)), LIMIT),
  /** The identifier of the last notification that the caller has. */
  after: z.optional(z.string()),
});
const Mark = z.object({ identifier: z.string() });

/** The service posts to this address: a caller must not aim it at a machine or a port of the operator's own network. */
function isPublicAddress(address: string): boolean {
  const { href, hostname } = URL.parse(address) ?? {};
  // Only as browsers write it, or the service might read another host in it.
  if (href !== address || !address.startsWith(`https://${hostname}/`)) return false;
  return /^([\w-]+\.)+(?!(localhost|local|internal)$)[a-z][\w-]*$/.test(hostname ?? '');
}

const Endpoint = z.object({ endpoint: z.string().check(z.refine(isPublicAddress)) });
const Subscription = z.extend(Endpoint, { keys: z.object({ p256dh: z.string(), auth: z.string() }) });

/**
 * The gateway's paths to the push service. What belongs to a customer is asked for with the key of the number that the
 * backend knows the caller by, never of one that the caller names.
 */
export function pushService(
  configuration: Configuration,
  backend: Handler,
  service: Handler | undefined,
): [path: string, answer: Handler][] {
  const { batch_inbox_secret_android: secret = '', batch_live_api_key_android: apiKey = '' } = configuration;

  /** Whatever the service refuses is its fault or ours, never the customer's. */
  async function ask(path: string, content: object): Promise<Reply> {
    const headers = { 'content-type': 'application/json' };
    const body = Buffer.from(JSON.stringify(content));
    const reply = await service?.({ method: 'POST', path, headers, body });
    if (!reply) return noAnswer('connection');
    const answer = await wholeBody(reply);
    return reply.status < 300 ? { status: 200, headers, body: answer } : { status: 502 };
  }

  const route = (
    path: string,
    Body: z.ZodMiniType<object>,
    { forAnyone = false, more = {} } = {},
  ): [string, Handler] => [
    `/push${path}`,
    async ({ method, headers, body }) => {
      if (method !== 'POST') return { status: 405 };
      // To the app, an empty inbox and no key to subscribe with.
      if (!service) return jsonReply({});
      const content = readJson(Body, body);
      if (!content) return { status: 400 };
      if (forAnyone) return ask(path, content);
      if (!headers.authorization) return { status: 401 };
      const user = await numberOfCaller(headers, backend);
      if (typeof user !== 'string') return user;
      const key = createHmac('sha256', secret).update(apiKey + user);
      return ask(path, { ...content, ...more, user, key: key.digest('hex') });
    },
  ];

  return [
    route('/inbox', Page, { more: { limit: LIMIT } }),
    route('/read', Mark),
    route('/public-key', z.object({}), { forAnyone: true }),
    route('/subscribe', Subscription),
    // The session is over by then. Only the phone and the service know a subscription's address.
    route('/unsubscribe', Endpoint, { forAnyone: true }),
  ];
}
