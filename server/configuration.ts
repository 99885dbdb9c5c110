import { existsSync, readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { isIP } from 'node:net';
import { fileURLToPath } from 'node:url';
import * as z from 'zod/mini';
import { OTHER_SERVERS } from './other-servers';

const text = z.string('must be text');
const texts = z.array(text, 'must be a list');
const addressOf = (start: RegExp, example: string) =>
  text.check(
    z.refine(
      (text) => text === '' || (start.test(text) && URL.canParse(text)),
      `must be a whole address, such as "${example}"`,
    ),
  );
const address = addressOf(/^https?:\/\/./i, 'https://server.example');
const range = text.check(
  z.refine((text) => {
    const [address = '', bits = '0'] = text.split('/');
    return /^\d+$/.test(bits) && Number(bits) <= (isIP(address) === 6 ? 128 : 32) && isIP(address) > 0;
  }, 'must be an address such as "10.0.0.7", or a range such as "10.0.0.0/8"'),
);
const file = text.check(z.refine((file) => file === '' || existsSync(file), 'must name a file'));

const Settings = z.looseObject({
  base_url: z.optional(address),
  /** The base64 text of the SHA-256 digest of the backend's certificate in DER form; several while that is renewed. */
  certificate_pinning_fingerprint: z.optional(z.union([text, texts], 'must be text or a list')),
  /** Names a PEM file: the operator's servers may have certificates of these authorities too. */
  certificate_authority_file: z.optional(file),
  /** Where the app itself is reached, and where the links are that only stand for others. */
  deeplink_host: z.optional(text),
  base_host_deep_link: z.optional(text),
  /** Others' pages are served at the names below it. */
  pages_host: z.optional(text),
  /** The hosts whose pages may get the customer's token, and whose payments the gateway follows. */
  web_page_hosts: z.optional(texts),
  /** Encrypts their tickets. Without it each gateway makes up its own, and redeems no other's tickets. */
  web_page_secret: z.optional(text),
  push_service_url: z.optional(address),
  batch_live_api_key_android: z.optional(text),
  batch_inbox_secret_android: z.optional(text),
  analytics_batch_url: z.optional(address),
  segment_write_key_android: z.optional(text),
  diagnostics_url: z.optional(address),
  base_url_devoze: z.optional(address),
  base_url_zaroze_di: z.optional(address),
  /** Signs the heartbeats of TV's players. */
  tv_heartbeat_key: z.optional(text),
  /** Where else than to the platform itself they may go: "https://beats.video.example". */
  tv_heartbeat_origins: z.optional(z.array(address, 'must be a list')),
  /** The origins from which the player may fetch streams and licences: "https://*.video.example". */
  stream_origins: z.optional(texts),
  /** The origins, beside the engine's, to which mini-services may have pictures uploaded: "https://*.store.example". */
  upload_origins: z.optional(texts),
  /** The partners’ programs that the app may start, and give the customer’s token. */
  mini_programs: z.optional(z.array(z.looseObject({}, 'must be a program'), 'must be a list')),
  /** The style of the shop map, and the other origins from which it takes tiles, fonts and icons. */
  map_style_url: z.optional(address),
  map_origins: z.optional(texts),
  /** The host of the chat service's page, and the secret with which it is told who the customer is. */
  dimelo_domain_name: z.optional(text),
  lsasrw_kan_ajj: z.optional(text),
  /** Where several gateways settle what must happen once: "redis://…". */
  redis_url: z.optional(addressOf(/^rediss?:\/\/./i, 'redis://server.example')),
  /** Addresses or ranges ("10.0.0.0/8") whose word on the caller's address, and whose `line_headers`, are believed. */
  trusted_proxies: z.optional(z.array(range, 'must be a list')),
  /** The headers by which the operator's network names the calling line. */
  line_headers: z.optional(texts),
  /** Without it: loopback with the sandbox, which hands out sign-in codes; else every interface. */
  listen_host: z.optional(text),
});
export type Configuration = z.output<typeof Settings>;

const Configuration = Settings.check(
  z.refine(
    ({ base_url = '', certificate_pinning_fingerprint: pins = [] }) =>
      !/^http:/i.test(base_url) || ![pins].flat().some(Boolean),
    { path: ['certificate_pinning_fingerprint'], message: 'needs a "base_url" that begins with https:' },
  ),
);

const SERVER_ONLY = [
  'encrypt',
  'certificate_pinning_fingerprint',
  'certificate_authority_file',
  'segment_write_key_android',
  'batch_live_api_key_android',
  'batch_inbox_secret_android',
  'lsasrw_kan_ajj',
  'analytics_batch_url',
  'diagnostics_url',
  'push_service_url',
  'web_page_secret',
  'tv_heartbeat_key',
  'tv_heartbeat_origins',
  'redis_url',
  'trusted_proxies',
  'line_headers',
  'listen_host',
];

/** Where a text stops being JSON. The engine's own message shows what stands there, a secret perhaps. */
function lineOfMistake(text: string): number {
  const lines = text.split('\n');
  for (let count = 1; count < lines.length; count++) {
    const start = lines.slice(0, count).join('\n');
    try {
      JSON.parse(start);
    } catch (error) {
      const [, position] = /at position (\d+)/.exec(String(error)) ?? [];
      const isUnfinished = Number(position) === start.length || /end of JSON/.test(String(error));
      if (!isUnfinished) return count;
    }
  }
  return lines.length;
}

/** Fails with a message that says where the mistake is, and nothing of what stands there. */
export async function readConfiguration(
  file = process.env.CONFIGURATION ?? fileURLToPath(new URL('./cfg/ci_prod_env.json', import.meta.url)),
): Promise<Configuration> {
  const content = await readFile(file, 'utf8');
  let settings: unknown;
  try {
    settings = JSON.parse(content, (_, value) => value ?? undefined);
  } catch {
    throw new Error(`${file} is no JSON: see line ${lineOfMistake(content)}, or the one before`);
  }
  const { data, error } = Configuration.safeParse(settings);
  if (data) return data;
  throw new Error(
    error.issues.map(({ path, message }) => `${file}: "${path.join('.')}" ${message}`).join('\n'),
  );
}

/** The certificates (PEM) of the authorities to trust beside the well-known ones. */
export const authoritiesOf = ({ certificate_authority_file: file }: Configuration) =>
  file ? readFileSync(file, 'utf8') : undefined;

/** What the browser may know. To it, each other server is a prefix of the gateway. */
export function publicConfiguration(configuration: Configuration): Configuration {
  const { base_url, base_url_devoze, dimelo_domain_name } = configuration;
  const entries = Object.entries(configuration).filter(([key]) => !SERVER_ONLY.includes(key));
  const servers = OTHER_SERVERS.map(({ setting, prefix }) => [setting, prefix]);
  return {
    ...Object.fromEntries([...entries, ...servers]),
    // Nothing leads to what isn't there: who has forgotten the secret code gets to the assistance instead.
    ...(base_url && !base_url_devoze && { ref_unlock_wallet_account: false }),
    ...(!dimelo_domain_name && { hideContactAgent: true }),
  };
}
