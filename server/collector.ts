import { type Handler, wholeBody } from './backend';

/** The bytes that may be on their way to the services. */
const MOST_UNDER_WAY = 4 * 1024 * 1024;
/** What any request to them costs, however short it is. */
const REQUEST_SIZE = 16 * 1024;

interface Options {
  /** The analytics service's batch API. */
  analytics?: Handler;
  writeKey?: string;
  /** Takes crashes and traces. */
  diagnostics?: Handler;
}

type Event = Record<string, unknown>;

function messageOf({ type, name, properties, time, anonymousId }: Event): object | undefined {
  const common = { type, anonymousId, timestamp: time };
  if (type === 'identify') return { ...common, userId: name || undefined, traits: properties };
  const userId = Object(properties).user_id;
  if (type === 'track') return { ...common, userId, event: name, properties };
  if (type === 'screen') return { ...common, userId, name, properties };
}

const batchOf = (batch: object[]) => (batch.length ? Buffer.from(JSON.stringify({ batch })) : undefined);

/** As text again at once: read, a few nested brackets take a hundred times their size. */
function batchesOf(body: Buffer) {
  const lines = body.toString().split('\n').filter(Boolean);
  const events: Event[] = lines.map((line) => JSON.parse(line));
  return {
    usage: batchOf(events.flatMap((event) => messageOf(event) ?? [])),
    faults: batchOf(events.filter(({ type }) => type === 'crash' || type === 'trace')),
  };
}

/** Takes the app's events, one JSON object a line, and passes them on. It keeps none, and nobody waits for the services. */
export function collector({ analytics, writeKey = '', diagnostics }: Options): Handler {
  const authorization = `Basic ${Buffer.from(`${writeKey}:`).toString('base64')}`;
  let underWay = 0;

  async function send(service?: Handler, body?: Buffer, headers = {}): Promise<void> {
    if (!service || !body) return;
    underWay += REQUEST_SIZE + body.length;
    try {
      const call = {
        method: 'POST',
        path: '',
        headers: { 'content-type': 'application/json', ...headers },
        body,
      };
      const reply = await service(call);
      if (reply) await wholeBody(reply);
      if (reply && reply.status >= 300) console.error(`Events were refused with ${reply.status}.`);
    } catch (error) {
      console.error('Events were lost:', (error as Error).message);
    } finally {
      underWay -= REQUEST_SIZE + body.length;
    }
  }

  return async ({ method, body = Buffer.alloc(0) }) => {
    if (method !== 'POST') return { status: 405 };
    if (underWay > MOST_UNDER_WAY) return { status: 503 };
    if (!analytics && !diagnostics) return { status: 204 };
    try {
      const { usage, faults } = batchesOf(body);
      void send(analytics, usage, { authorization });
      void send(diagnostics, faults);
      return { status: 204 };
    } catch {
      return { status: 400 };
    }
  };
}
