import { type Handler, jsonReply, logged, noAnswer } from './backend';
import type { Configuration } from './configuration';
import { inTime, wholeAnswer } from './relay/visit';
import type { Site } from './second-origin';

const STORE_HEADERS = ['accept', 'content-type'];
const ENGINE_HEADERS = [...STORE_HEADERS, 'authorization', 'x_vororerozo_client'];

const originOf = (address: unknown) => (URL.canParse(String(address)) ? new URL(String(address)).origin : '');

/** "https://*.store.example" lists every name below that one. */
function isListed(origin: string, listed: string): boolean {
  const [start = '', end] = listed.split('*');
  return end === undefined ? origin === start : origin.startsWith(start) && origin.endsWith(end);
}

/**
 * Takes a picture of a mini-service to the address `to`, which the engine has chosen: a browser could reach only
 * stores that know the app's origin. The token goes to the engine alone.
 */
export function pictureUpload(configuration: Configuration, visit: Site): Handler {
  const { base_url_devoze, upload_origins = [] } = configuration;
  const engine = originOf(base_url_devoze);

  return async ({ path, headers, body = Buffer.alloc(0) }) => {
    const to = new URL(path, 'http://gateway').searchParams.get('to');
    const origin = originOf(to);
    const isEngine = origin !== '' && origin === engine;
    if (!to || !(isEngine || upload_origins.some((listed) => isListed(origin, listed)))) {
      return jsonReply({ error: `${origin || 'The address'} isn't listed`, status: '403' }, 403);
    }
    const passed = isEngine ? ENGINE_HEADERS : STORE_HEADERS;
    const sent = {
      method: 'POST',
      headers: {
        ...Object.fromEntries(Object.entries(headers).filter(([name]) => passed.includes(name))),
        // Stores refuse a picture that comes in pieces.
        'content-length': String(body.length),
      },
      body: body as Uint8Array<ArrayBuffer>,
    };
    try {
      return await inTime(async (signal) => {
        const answer = await visit(new Request(to, { ...sent, signal }));
        const type = { 'content-type': 'application/json' };
        return { status: answer.status, headers: type, body: await wholeAnswer(answer) };
      });
    } catch (error) {
      const call = logged('POST', new URL(to).pathname, headers);
      console.error(`${origin} gave no answer to ${call}:`, (error as Error).message);
      return noAnswer('connection');
    }
  };
}
