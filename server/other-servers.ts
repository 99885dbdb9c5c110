import type { Handler } from './backend';

/** The operator's servers beside the backend that the app calls, each below a prefix of the gateway. */
export const OTHER_SERVERS = [
  // The app waits for a step as long, but for what the way to it takes.
  { prefix: '/mini-services', setting: 'base_url_devoze', getsToken: true, answerTimeout: 58_000 },
  { prefix: '/tv', setting: 'base_url_zaroze_di', getsToken: false },
];

/**
 * The server at the address in a setting. Without an address the sandbox's server of that name stands in for it;
 * beside a real backend there is none then.
 */
export type FindServer = (name: string, setting: string, answerTimeout?: number) => Handler | undefined;

export const withoutToken =
  (server: Handler): Handler =>
  ({ headers: { authorization: _, ...headers }, ...call }) =>
    server({ ...call, headers });
