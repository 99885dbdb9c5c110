import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { Agent, createServer, get, request } from 'node:http';
import { createServer as createTlsServer } from 'node:https';
import { type AddressInfo, connect } from 'node:net';
import { text } from 'node:stream/consumers';
import { expect, test } from '@playwright/test';
import { selfSignedCertificate } from '../../server/test-certificate';
import { Server, tsx } from '../support/app';
import { installPackages, onPath } from '../support/programs';

const cleanUps: (() => unknown)[] = [];
test.afterEach(async () => {
  for (const cleanUp of cleanUps.splice(0)) await cleanUp();
});

async function startGateway(configuration: object, command?: string[]): Promise<Server> {
  const folder = test.info().outputDir;
  mkdirSync(folder, { recursive: true });
  writeFileSync(`${folder}/configuration.json`, JSON.stringify(configuration));
  const gateway = new Server({ CONFIGURATION: `${folder}/configuration.json` }, command);
  cleanUps.push(() => gateway.stop());
  await gateway.start();
  return gateway;
}

/** Counts its payments, and answers each when `held` lets it. */
async function startBackend(held?: Promise<unknown>) {
  const backend = { base_url: '', payments: 0 };
  const server = createServer(async (_, response) => {
    backend.payments += 1;
    await held;
    response.end('paid');
  }).listen(0, '127.0.0.1');
  cleanUps.push(() => server.close().closeAllConnections());
  await once(server, 'listening');
  backend.base_url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return backend;
}

const pay = ({ address }: Server, id: string) =>
  fetch(`${address}/api/pay`, {
    method: 'POST',
    headers: { 'x-request-id': id, authorization: 'Bearer secret-token' },
    body: '{"amount":"500"}',
  });

const outcomeOf = async (answer: Response) => answer.headers.get('x-gateway-failure') ?? answer.text();

const isListening = (port: number, host = '127.0.0.1') =>
  new Promise((resolve) => {
    const socket = connect(port, host, () => {
      resolve(true);
      socket.destroy();
    }).on('error', () => resolve(false));
  });

const portOf = ({ address }: Server) => Number(new URL(address).port);

test('whatever a stranger asks for, the connection doesn’t break before an answer', async () => {
  const gateway = await startGateway({
    base_host_deep_link: 'links.example',
    deeplink_host: 'tavik.example',
  });
  const first = async (line: string, header = 'host: localhost') => {
    const socket = connect(portOf(gateway), '127.0.0.1');
    socket.write(`${line} HTTP/1.1\r\n${header}\r\n\r\n`);
    const [answer] = await Promise.race([once(socket, 'data'), once(socket, 'close')]);
    // Not even this may end the gateway.
    socket.resetAndDestroy();
    return String(answer).split('\r\n')[0];
  };
  expect(await first('GET //')).toBe('HTTP/1.1 200 OK');
  expect(await first('GET //', 'host: links.example')).toBe('HTTP/1.1 302 Found');
  expect(await first('GET //', 'host: web-form.localhost')).toBe('HTTP/1.1 404 Not Found');
  expect(await first('OPTIONS *')).toBe('HTTP/1.1 200 OK');
  expect(await first('GET http://localhost/')).toMatch(/^HTTP/);
  expect(await first('CONNECT localhost:1')).toBe('HTTP/1.1 405 Method Not Allowed');
  expect(await first('GET /service-worker.js', 'host: localhost\r\nrange: bytes=2-1')).toBe(
    'HTTP/1.1 200 OK',
  );
});

test('a gateway that can’t write its log goes on', async () => {
  test.skip(process.platform !== 'linux', 'Only Linux has a disk that is always full.');
  const command = `exec ${tsx('server/main.ts').join(' ')} 2> /dev/full`;
  const gateway = await startGateway({ base_url: 'http://127.0.0.1:9' }, ['sh', '-c', command]);
  for (const id of ['1', '2', '3']) expect(await outcomeOf(await pay(gateway, id))).toBe('connection');
});

test('servers with certificates of a private authority are reached once the configuration names that', async () => {
  const { cert, key } = selfSignedCertificate();
  const server = createTlsServer({ cert, key }, (_, response) => response.end('paid')).listen(0, '127.0.0.1');
  cleanUps.push(() => server.close().closeAllConnections());
  await once(server, 'listening');
  const base_url = `https://localhost:${(server.address() as AddressInfo).port}`;
  const certificate_authority_file = test.info().outputPath('authority.pem');
  writeFileSync(certificate_authority_file, cert);

  expect(await outcomeOf(await pay(await startGateway({ base_url }), '1'))).toBe('bad-certificate');
  const gateway = await startGateway({ base_url, certificate_authority_file, upload_origins: [base_url] });
  expect(await outcomeOf(await pay(gateway, '1'))).toBe('paid');
  const picture = { method: 'POST', body: 'JPEG' };
  expect(await outcomeOf(await fetch(`${gateway.address}/upload/?to=${base_url}/`, picture))).toBe('paid');
});

test('under floods the gateway stays within its memory, and a payment goes through', async () => {
  const { base_url } = await startBackend();
  const gateway = await startGateway({ base_url, analytics_batch_url: base_url });
  const megabytes = () => Number(execFileSync('ps', ['-o', 'rss=', '-p', String(gateway.pid)])) / 1024;
  const before = megabytes();

  const nested = '['.repeat(32_000) + ']'.repeat(32_000);
  for (let count = 0; count < 400; count++) {
    await fetch(`${gateway.address}/collect`, { method: 'POST', body: nested });
  }
  await fetch(`${gateway.address}/web-ticket`, { method: 'POST', body: '['.repeat(8e6) + ']'.repeat(8e6) });
  const upload = Buffer.alloc(31 * 1024 * 1024);
  for (let count = 0; count < 20; count++) {
    const headers = { 'x-request-id': `upload ${count}` };
    const unfinished = request(`${gateway.address}/api/upload`, { method: 'POST', headers });
    cleanUps.unshift(() => unfinished.destroy());
    await new Promise((resolve) => unfinished.on('error', resolve).write(upload, resolve));
  }

  expect(await outcomeOf(await pay(gateway, '1'))).toBe('paid');
  // Kept whole, each flood takes 500 MB or more.
  expect(megabytes() - before).toBeLessThan(350);
});

test('while stopped uploads and thousands of requests at once flood it, a payment and a photo go through', async () => {
  const { base_url } = await startBackend();
  const gateway = await startGateway({ base_url });
  const flood = (sockets: number, text: string) =>
    Promise.all(
      Array.from({ length: sockets }, () => {
        const socket = connect(portOf(gateway), '127.0.0.1').on('error', () => {});
        cleanUps.unshift(() => socket.destroy());
        return Promise.race([new Promise((sent) => socket.write(text, sent)), once(socket, 'close')]);
      }),
    );
  const header = 'POST /api/upload HTTP/1.1\r\nhost: tavik\r\ncontent-length: 1000000\r\n\r\n';
  await flood(95, header + 'x'.repeat(950_000));
  await flood(20, 'GET /service-worker.js HTTP/1.1\r\nhost: tavik\r\n\r\n'.repeat(1_500));

  expect(await outcomeOf(await pay(gateway, '1'))).toBe('paid');
  const photo = { method: 'POST', body: Buffer.alloc(3_000_000) };
  expect(await outcomeOf(await fetch(`${gateway.address}/api/photo`, photo))).toBe('paid');
});

test('with Redis, a payment repeated at another gateway or after a restart is never forwarded', async () => {
  const isThere = onPath('redis-server') || installPackages('redis-server');
  test.skip(!isThere, 'redis-server is not on PATH, and only root on Debian can have it installed here.');
  const free = createServer().listen(0, '127.0.0.1');
  await once(free, 'listening');
  const { port } = free.address() as AddressInfo;
  await once(free.close(), 'close');
  async function startRedis(): Promise<ChildProcess> {
    const redis = spawn('redis-server', ['--port', `${port}`, '--bind', '127.0.0.1', '--save', '']);
    cleanUps.push(() => redis.kill());
    await expect.poll(() => isListening(port)).toBe(true);
    return redis;
  }

  const redis = await startRedis();
  const backend = await startBackend();
  const configuration = { base_url: backend.base_url, redis_url: `redis://127.0.0.1:${port}` };
  const first = await startGateway(configuration);
  const second = await startGateway(configuration);

  expect(await outcomeOf(await pay(first, '1'))).toBe('paid');
  expect(await outcomeOf(await pay(first, '1'))).toBe('paid');
  expect(await outcomeOf(await pay(second, '1'))).toBe('timeout');
  await first.stop();
  await first.start();
  expect(await outcomeOf(await pay(first, '1'))).toBe('timeout');
  expect(backend.payments).toBe(1);

  redis.kill();
  await once(redis, 'exit');
  expect(await outcomeOf(await pay(second, '2'))).toBe('timeout');
  expect(backend.payments).toBe(1);

  await startRedis();
  let id = 2;
  await expect.poll(async () => outcomeOf(await pay(second, `${++id}`))).toBe('paid');
  expect(backend.payments).toBe(2);
});

async function payAtPartner({ address }: Server, partner: string): Promise<string> {
  const body = JSON.stringify({ url: `http://${partner}/pay` });
  const { site, path } = await (await fetch(`${address}/web-ticket`, { method: 'POST', body })).json();
  const form = request(address + path, { method: 'POST', headers: { host: `${site}.localhost` } });
  const [answer] = await once(form.end('card=4242'), 'response');
  return text(answer);
}

for (const [where, send] of [
  ['the backend', (gateway: Server) => pay(gateway, '1').then(outcomeOf)],
  ['a partner', payAtPartner],
] as const) {
  test(`a stop signal lets a payment under way at ${where} finish`, async () => {
    let answer = (_?: unknown) => {};
    const backend = await startBackend(new Promise((resolve) => (answer = resolve)));
    const partner = `shop.localhost:${new URL(backend.base_url).port}`;
    const configuration = { base_url: backend.base_url, web_page_hosts: [partner] };
    const gateway = await startGateway(configuration, ['npm', 'start']);
    const payment = send(gateway, partner);
    await expect.poll(() => backend.payments).toBe(1);

    const npm = Number(gateway.pid);
    const stopped = gateway.stop();
    await expect.poll(() => isListening(portOf(gateway))).toBe(false);
    // A terminal's Ctrl-C arrives twice, the second time by way of npm.
    process.kill(npm);
    answer();
    expect(await payment).toBe('paid');
    await stopped;
  });
}

test('a payment that comes while a stopping gateway waits for a partner finishes too', async () => {
  const answers: (() => void)[] = [];
  const server = createServer((_, response) => answers.push(() => response.end('paid'))).listen(0);
  cleanUps.push(() => server.close().closeAllConnections());
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  const partner = `shop.localhost:${port}`;
  const gateway = await startGateway({ base_url: `http://localhost:${port}`, web_page_hosts: [partner] });
  const agent = new Agent({ keepAlive: true });
  cleanUps.push(() => agent.destroy());
  const payAgain = async (id: string) => {
    const options = { method: 'POST', agent, headers: { 'x-request-id': id } };
    const [answer] = await once(request(`${gateway.address}/api/pay`, options).end('{}'), 'response');
    return text(answer);
  };

  const form = payAtPartner(gateway, partner);
  await expect.poll(() => answers.length).toBe(1);
  const first = payAgain('1');
  await expect.poll(() => answers.length).toBe(2);
  const stopped = gateway.stop();
  await expect.poll(() => isListening(portOf(gateway))).toBe(false);
  answers[1]?.();
  expect(await first).toBe('paid');
  const second = payAgain('2');
  await expect.poll(() => answers.length).toBe(3);
  answers[0]?.();
  expect(await form).toBe('paid');
  setTimeout(() => answers[2]?.(), 500);
  expect(await second).toBe('paid');
  await stopped;
});

test('the sandbox listens on one loopback address unless a setting says otherwise', async () => {
  test.skip(process.platform !== 'linux', 'Only Linux answers at every loopback address.');
  expect(await isListening(portOf(await startGateway({})), '127.0.0.2')).toBe(false);
  expect(await isListening(portOf(await startGateway({ listen_host: '0.0.0.0' })), '127.0.0.2')).toBe(true);
});

for (const [where, base_url, status] of [
  ['with the sandbox', '', 200],
  ['beside a real backend', 'http://localhost:9', 404],
] as const) {
  test(`${where}, the sandbox's partners answer with ${status}`, async () => {
    const { address } = await startGateway({ base_url });
    const [answer] = await once(get(address, { headers: { host: 'chat.localhost' } }), 'response');
    expect(answer.resume().statusCode).toBe(status);
  });
}
