import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import { test as base, expect } from '@playwright/test';
import type { Fault } from '../../sandbox/kit/faults';
import { lookInFront } from './finders';
import { holdBackServiceWorker, standInForSubscriptions } from './installed';
import { holdMessages } from './messages';
import { type Start, startSignedIn } from './sign-in';

export { expect };

export const tsx = (program: string) => [process.execPath, '--import', 'tsx', program];

/** The built app, its gateway and its sandbox in a process of their own, on a free port of their own. */
export class Server {
  address = '';
  /** Everything printed so far, the codes for signing in among it. */
  output = '';
  private process?: ChildProcess;

  constructor(
    private readonly environment: NodeJS.ProcessEnv = {},
    private readonly command = tsx('server/main.ts'),
  ) {}

  get pid(): number | undefined {
    return this.process?.pid;
  }

  async start(): Promise<void> {
    const [program = '', ...options] = this.command;
    const child = spawn(program, options, {
      env: { ...process.env, ...this.environment, PORT: this.address ? new URL(this.address).port : '0' },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    this.process = child;
    process.once('exit', () => child.kill());
    this.address = await new Promise((resolve, reject) => {
      createInterface(child.stdout).on('line', (line) => {
        this.output += `${line}\n`;
        const address = line.match(/http:\/\/localhost:\d+/);
        if (address) resolve(address[0]);
      });
      child.once('exit', () => reject(new Error('The server ended before it could be reached.')));
    });
  }

  async stop(): Promise<void> {
    const child = this.process;
    this.process = undefined;
    if (child?.kill()) await once(child, 'exit');
  }
}

/** What stands behind the app. */
export interface Backend {
  server: Server;
  /** Asks the sandbox for what no customer could: codes that it has sent, its books, the end of a session. */
  sandbox(path: `/sandbox/${string}`, body?: object): Promise<Record<string, unknown>>;
  /** Makes the sandbox misbehave once, or `times`: `app.fault({ path: '/logout', status: 500 })`. */
  fault(fault: Partial<Fault> & Pick<Fault, 'path'>): Promise<unknown>;
  /** What the app has told the collector since the test began. */
  events(): Promise<Record<string, unknown>[]>;
}

export interface App extends Backend {
  /** Opens the home page from a stored session of the sandbox's first customer, or of another. */
  signIn(msisdn?: string, start?: Start): Promise<void>;
}

/** For journeys that bring a browser of their own. Each has a fresh sandbox. */
export const testWithoutPage = base.extend<{ backend: Backend }, { server: Server }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from the pattern what a fixture needs.
    async ({}, use) => {
      const server = new Server();
      await server.start();
      await use(server);
      await server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.address),
  context: async ({ context }, use) => {
    context.on('page', lookInFront);
    await use(context);
  },
  backend: async ({ server, request }, use) => {
    const backend: Backend = {
      server,
      async sandbox(path, body = {}) {
        const answer = await request.post(`/api${path}`, { data: body });
        expect(answer.ok(), path).toBe(true);
        return answer.json();
      },
      fault: (fault) => backend.sandbox('/sandbox/faults', { faults: [{ times: 1, ...fault }] }),
      events: async () => (await backend.sandbox('/sandbox/events')).events as Record<string, unknown>[],
    };
    await backend.sandbox('/sandbox/reset');
    await backend.sandbox('/sandbox/faults', { faults: [] });
    await use(backend);
  },
});

/** Journeys start from `test('…', async ({ page, app }) => …)`; any error in the console fails them. */
export const test = testWithoutPage.extend<{ app: App }>({
  app: [
    async ({ backend, page }, use) => {
      await holdBackServiceWorker(page.context());
      await standInForSubscriptions(page.context());
      await holdMessages(page.context());

      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(String(error)));
      page.on('console', (message) => {
        const isNetwork = message.text().startsWith('Failed to load resource');
        if (message.type() === 'error' && !isNetwork) errors.push(message.text());
      });
      await use({ ...backend, signIn: (msisdn, start) => startSignedIn(page, backend, msisdn, start) });
      expect(errors, 'errors in the console').toEqual([]);
    },
    { auto: true },
  ],
});
