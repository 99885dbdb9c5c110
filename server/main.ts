import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { SANDBOX_CHAT } from '../sandbox/features/assistance/chat';
import { SANDBOX_PUSH_KEYS } from '../sandbox/features/inbox/push-service';
import { SANDBOX_PROGRAM } from '../sandbox/features/mini-programs/program';
import { SANDBOX_MAP } from '../sandbox/features/shop-locator/map-style';
import { SANDBOX_HEARTBEAT_KEY } from '../sandbox/features/tv/streams';
import { sites as sandboxSites } from '../sandbox/kit/sites';
import { LONGEST_UPLOAD } from './body';
import { claimsInMemory, claimsInRedis } from './claims';
import { authoritiesOf, readConfiguration } from './configuration';
import { fewAtOnce } from './few-at-once';
import { createGateway } from './gateway';
import { operatorBackend } from './operator-backend';
import type { FindServer } from './other-servers';
import { builtPages, developedPages } from './pages';
import { pictureUpload } from './picture-upload';
import { createRelay } from './relay/relay';
import { visitor } from './relay/visit';
import { SANDBOX_HOSTS, sandboxBackend, sandboxServer, visitInSandbox } from './sandbox-backend';
import { withSecondOrigin } from './second-origin';
import { gatewaySites } from './sites';

const FIRST_PORT = 3000;
/** Longer than a payment may wait for the backend. */
const LONGEST_STOP = 60_000;
/** Longer than proxies keep a connection: a payment sent on one that is just being closed here would end as unknown. */
const LONGEST_IDLE = 95_000;

const { error } = console;
console.error = (...parts) => error(new Date().toISOString(), ...parts);

// Nobody loses the gateway because its log can't be written.
for (const stream of [process.stdout, process.stderr]) stream.on('error', () => {});

const dev = process.argv.includes('--dev');
const configuration = await readConfiguration().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
if (!configuration.base_url) {
  configuration.web_page_hosts = [...(configuration.web_page_hosts ?? []), ...SANDBOX_HOSTS];
  configuration.upload_origins = [...(configuration.upload_origins ?? []), 'http://photos.localhost:*'];
  configuration.mini_programs = [...(configuration.mini_programs ?? []), SANDBOX_PROGRAM];
  if (!configuration.base_url_zaroze_di) configuration.tv_heartbeat_key = SANDBOX_HEARTBEAT_KEY;
  if (!configuration.dimelo_domain_name) Object.assign(configuration, SANDBOX_CHAT);
  if (!configuration.map_style_url) Object.assign(configuration, SANDBOX_MAP);
  if (!configuration.push_service_url) Object.assign(configuration, SANDBOX_PUSH_KEYS);
}
const server = createServer({ keepAliveTimeout: LONGEST_IDLE, requestTimeout: LONGEST_UPLOAD });
const { stream_origins = [], map_origins = [], map_style_url } = configuration;
const origins = [...stream_origins, ...map_origins];
if (map_style_url) origins.push(new URL(map_style_url).origin);
const pages = dev ? await developedPages(server, origins) : builtPages(process.env.DIST ?? 'dist', origins);
const ca = authoritiesOf(configuration);
const backend = configuration.base_url
  ? operatorBackend({
      ca,
      baseUrl: configuration.base_url,
      fingerprint: configuration.certificate_pinning_fingerprint,
    })
  : await sandboxBackend(server);
const findServer: FindServer = (name, setting, answerTimeout) => {
  const address = configuration[setting];
  if (address) return operatorBackend({ baseUrl: String(address), ca, answerTimeout });
  return configuration.base_url ? undefined : sandboxServer(backend, name);
};
const claims = configuration.redis_url ? await claimsInRedis(configuration.redis_url) : claimsInMemory();
const host = configuration.listen_host || (configuration.base_url ? undefined : '127.0.0.1');
const visit = visitor(ca);
const relay = createRelay(configuration, claims, configuration.base_url ? visit : visitInSandbox(visit));
const gateway = createGateway({
  configuration,
  backend,
  pages,
  findServer,
  claims,
  giveTicket: relay.giveTicket,
  uploadPicture: pictureUpload(configuration, visit),
});
const partners = configuration.base_url ? undefined : sandboxSites;
const findSite = (name: string) => gatewaySites.get(name) ?? relay.findSite(name) ?? partners?.get(name);
const listener = withSecondOrigin(gateway, configuration, findSite);
server.on('request', fewAtOnce(listener));
server.on('connect', (_, socket) =>
  socket
    // Node has left it to us: a caller who breaks off would end the process.
    .on('error', () => {})
    .end('HTTP/1.1 405 Method Not Allowed\r\ncontent-length: 0\r\n\r\n', () => socket.destroy()),
);

/** Without a port of its own in the environment, the next free one is taken. */
async function listen(server: Server): Promise<number> {
  const asked = process.env.PORT ? Number(process.env.PORT) : undefined;
  for (let port = asked ?? FIRST_PORT; ; port += 1) {
    try {
      await new Promise<void>((resolve, reject) => {
        server.once('error', reject).listen(port, host, () => {
          server.off('error', reject);
          resolve();
        });
      });
      return (server.address() as AddressInfo).port;
    } catch (error) {
      const { code = '' } = error as NodeJS.ErrnoException;
      if (['EADDRNOTAVAIL', 'ENOTFOUND'].includes(code)) {
        console.error(`"listen_host" must be an address of this machine, which ${host} is not.`);
        process.exit(1);
      }
      if (code !== 'EADDRINUSE') throw error;
      if (asked !== undefined) {
        console.error(`Port ${asked} is in use. Choose another with PORT, or leave PORT out for a free one.`);
        process.exit(1);
      }
    }
  }
}

for (const signal of ['SIGTERM', 'SIGINT']) {
  // Not once: npm passes on to this process what a terminal has sent it already.
  process.on(signal, async () => {
    server.close();
    // Those that are still connected hear with their next answer that this was the last one.
    server.maxRequestsPerSocket = 1;
    setTimeout(() => process.exit(1), LONGEST_STOP);
    await listener.drain();
    // Last, as payments may still come while a partner keeps a form waiting.
    await gateway.drain();
    process.exit();
  });
}

const port = await listen(server);
console.log(`\nTavik runs at http://localhost:${port}`);
if (!configuration.base_url) {
  console.log('Sign in with the number 07 07 07 07 07; the code you are asked for is shown here.');
  console.log('Its secret code is 2580, and 123456 is a merchant to pay.');
  console.log('Its bills have the customer id 100245, and 11112222333344 is a scratch card.\n');
}
