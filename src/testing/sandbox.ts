import { afterAll, beforeEach, vi } from 'vitest';
import { answer } from '../../sandbox/backend';
import { SERVERS } from '../../sandbox/kit/other-servers';

type Network = {
  /** What the app has sent to the backend in this test. */
  asked: { path: string; body: string; headers: Headers }[];
  offline: boolean;
};

/**
 * Puts the sandbox in the place of `fetch` for one test file, which imports the sandbox's features that it needs.
 * `gateway` answers the paths that the gateway serves itself.
 */
export function connectSandbox(gateway: Record<string, () => Response> = {}): Network {
  const network: Network = { asked: [], offline: false };
  vi.stubGlobal('fetch', async (url: URL, { method, headers, body }: RequestInit = {}) => {
    if (network.offline) throw new TypeError('Failed to fetch');
    const own = gateway[url.pathname];
    if (own) return own();
    const path = url.pathname.replace(/^\/api/, '');
    network.asked.push({ path, body: String(body), headers: new Headers(headers) });
    const target = (url.pathname.startsWith('/api/') ? '' : SERVERS) + path + url.search;
    const response = await answer(new Request(new URL(target, url), { method, headers, body }));
    if (!response) throw new TypeError('The connection broke');
    return response;
  });
  beforeEach(() => {
    network.asked.length = 0;
    network.offline = false;
  });
  afterAll(() => vi.unstubAllGlobals());
  return network;
}
