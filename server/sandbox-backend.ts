import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { gzipSync } from 'node:zlib';
import { answer, loadFeatures } from '../sandbox/backend';
import { SERVERS } from '../sandbox/kit/other-servers';
import { sites } from '../sandbox/kit/sites';
import type { Handler } from './backend';
import type { Site } from './second-origin';

/** The sandbox in place of the operator's backend, its JSON compressed as a real one's. */
export async function sandboxBackend(server: Server): Promise<Handler> {
  await loadFeatures();
  return async ({ method, path, headers, body }) => {
    const sent = ['GET', 'HEAD'].includes(method) ? undefined : (body as Uint8Array<ArrayBuffer> | undefined);
    // By this the sandbox knows where its partners' sites are.
    const host = `localhost:${(server.address() as AddressInfo).port}`;
    const response = await answer(
      new Request(`http://sandbox${path}`, { method, headers: { ...headers, host }, body: sent }),
    );
    if (!response) return null;
    const reply = { status: response.status, headers: Object.fromEntries(response.headers) };
    const content = Buffer.from(await response.arrayBuffer());
    const isCompressed =
      reply.headers['content-type']?.includes('json') && headers['accept-encoding']?.includes('gzip');
    if (!isCompressed) return { ...reply, body: content };
    return { ...reply, headers: { ...reply.headers, 'content-encoding': 'gzip' }, body: gzipSync(content) };
  };
}

/** The sandbox's stand-in for another server, which it declares with `otherServer`. */
export const sandboxServer =
  (sandbox: Handler, name: string): Handler =>
  (call) =>
    sandbox({ ...call, path: SERVERS + name + call.path });

/** The sandbox's partners that an operator would list in `web_page_hosts`. */
export const SANDBOX_HOSTS = ['club.localhost', 'checkout.localhost', 'magazine.localhost'];

/** A visit to one of those, or to any other site. */
export const visitInSandbox =
  (visit: Site): Site =>
  (request) => {
    const name = /^(.*)\.localhost$/.exec(new URL(request.url).host)?.[1];
    return (sites.get(name ?? '') ?? visit)(request);
  };
