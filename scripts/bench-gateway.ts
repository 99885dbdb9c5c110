// The gateway's calls a second beside those of a bare pass-through proxy, both in front of the same backend.
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Pool } from 'undici';
import { Server } from '../e2e/support/app';

/**
 * Also the number of connections in the pool, so each caller can have one request under way
 * without queueing.
 */
const CALLERS = 50;
const SECONDS = 3;

/**
 * Source text, not a function: it runs in a child process and can use nothing from this module.
 * `resume` discards the request's body, without which `end` would not come.
 */
const BACKEND = `(request, response) => request.resume().on('end', () => {
  response.setHeader('content-type', 'application/json').end(JSON.stringify({ text: 'x'.repeat(1000) }));
})`;

/**
 * The backend's address is written into the source, since the child cannot see this variable. Both
 * bodies are piped, so neither is held whole.
 */
const bareProxy = (backend: string) => `(request, response) => request.pipe(
  http.request('${backend}' + request.url, { method: request.method, headers: request.headers }, (answer) => {
    answer.pipe(response.writeHead(answer.statusCode, answer.headers));
  }),
)`;

async function callsASecond(address: string): Promise<number> {
  const pool = new Pool(address, { connections: CALLERS });
  const headers = { 'content-type': 'application/json', authorization: 'Bearer token' };
  const end = performance.now() + SECONDS * 1000;
  let calls = 0;
  const caller = async () => {
    // The deadline is checked before each call, so calls under way at the end still finish and
    // count. The count rises only after a complete answer with status 200; any other status
    // rejects the whole measurement.
    for (; performance.now() < end; calls += 1) {
      const answer = await pool.request({ method: 'POST', path: '/api/screens/data', headers, body: '{}' });
      // The body must be consumed, or its connection would not be free for the next call.
      await answer.body.dump();
      if (answer.statusCode !== 200) throw new Error(`${address} answered ${answer.statusCode}`);
    }
  };
  await Promise.all(Array.from({ length: CALLERS }, caller));
  await pool.close();
  return calls / SECONDS;
}

export async function gatewayRates(runs: number) {
  const children: ChildProcess[] = [];
  async function serve(listener: string): Promise<string> {
    // Port 0 lets the system choose a free port, which the child prints once it is listening.
    // `http` needs no import under `-e`.
    const script = `const server = http.createServer(${listener});
      server.listen(0, '127.0.0.1', () => console.log('%s', server.address().port))`;
    const child = spawn(process.execPath, ['-e', script], { stdio: ['ignore', 'pipe', 'inherit'] });
    children.push(child);
    // The first output is the port, so waiting for it also waits for the server to listen.
    // `Number` ignores the newline after the digits.
    return `http://127.0.0.1:${Number(await once(child.stdout, 'data'))}`;
  }

  const folder = mkdtempSync(join(tmpdir(), 'tavik-bench-'));
  const gateway = new Server({ CONFIGURATION: join(folder, 'configuration.json') });
  try {
    const backend = await serve(BACKEND);
    const bare = await serve(bareProxy(backend));
    // The gateway was given this path earlier, but the backend's port is known only now, so the
    // file has to be written before `start`.
    writeFileSync(join(folder, 'configuration.json'), JSON.stringify({ base_url: backend }));
    await gateway.start();
    const rates = { bare: [] as number[], gateway: [] as number[] };
    // The two take turns, so a slow spell of the machine is less likely to weigh on one side only.
    for (let run = 0; run < runs; run++) {
      rates.bare.push(await callsASecond(bare));
      rates.gateway.push(await callsASecond(gateway.address));
    }
    return rates;
  } finally {
    // Runs after a failed measurement too, so that no child process or temporary folder is left
    // behind.
    await gateway.stop();
    for (const child of children) child.kill();
    rmSync(folder, { recursive: true });
  }
}
