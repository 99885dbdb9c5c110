import { once } from 'node:events';
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { sites } from '../sandbox/kit/sites';
import { wholeBody } from './backend';
import { sandboxBackend } from './sandbox-backend';
import { withSecondOrigin } from './second-origin';

// The sandbox as a server of its own, which a gateway reaches as it would the operator's.

const server = createServer();
const sandbox = await sandboxBackend(server);

const backend: RequestListener = async (incoming, outgoing) => {
  try {
    const { method = 'GET', url: path = '/' } = incoming;
    const headers = incoming.headers as Record<string, string>;
    const reply = await sandbox({ method, path, headers, body: await buffer(incoming) });
    if (reply) outgoing.writeHead(reply.status, reply.headers).end(await wholeBody(reply));
    else outgoing.destroy();
  } catch (error) {
    console.error(error);
    outgoing.destroy();
  }
};

server.on(
  'request',
  withSecondOrigin(backend, {}, (name) => sites.get(name)),
);
await once(server.listen(Number(process.env.PORT ?? 4000), '127.0.0.1'), 'listening');
const { port } = server.address() as AddressInfo;
console.log(`The sandbox's base_url is http://localhost:${port}`);
console.log(`Its web_page_hosts are club.localhost:${port} and checkout.localhost:${port}`);
