import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { OTHER_SERVERS } from './other-servers';

export interface Configuration {
  base_url?: string;
  /** The base64 text of the SHA-256 digest of the backend's certificate in DER form; several while that is renewed. */
  certificate_pinning_fingerprint?: string | string[];
  /** Names a PEM file: the operator's servers may have certificates of these authorities too. */
  certificate_authority_file?: string;
  /** Where the app itself is reached, and where the links are that only stand for others. */
  deeplink_host?: string;
  base_host_deep_link?: string;
  /** Others' pages are served at the names below it. */
  pages_host?: string;
  /** The hosts whose pages may get the customer's token, and whose payments the gateway follows. */
  web_page_hosts?: string[];
  /** Encrypts their tickets. Without it each gateway makes up its own, and redeems no other's tickets. */
  web_page_secret?: string;
  batch_live_api_key_android?: string;
  batch_inbox_secret_android?: string;
  segment_write_key_android?: string;
  /** Signs the heartbeats of TV's players. */
  tv_heartbeat_key?: string;
  /** Where else than to the platform itself they may go: "https://beats.video.example". */
  tv_heartbeat_origins?: string[];
  /** The origins from which the player may fetch streams and licences: "https://*.video.example". */
  stream_origins?: string[];
  /** The origins, beside the engine's, to which mini-services may have pictures uploaded: "https://*.store.example". */
  upload_origins?: string[];
  /** The partners’ programs that the app may start, and give the customer’s token. */
  mini_programs?: object[];
  /** The style of the shop map, and the other origins from which it takes tiles, fonts and icons. */
  map_style_url?: string;
  map_origins?: string[];
  /** The host of the chat service's page, and the secret with which it is told who the customer is. */
  dimelo_domain_name?: string;
  lsasrw_kan_ajj?: string;
  /** Where several gateways settle what must happen once: "redis://…". */
  redis_url?: string;
  /** Addresses or ranges ("10.0.0.0/8") whose word on the caller's address, and whose `line_headers`, are believed. */
  trusted_proxies?: string[];
  /** The headers by which the operator's network names the calling line. */
  line_headers?: string[];
  /** Without it: loopback with the sandbox, which hands out sign-in codes; else every interface. */
  listen_host?: string;
  [key: string]: unknown;
}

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

export async function readConfiguration(): Promise<Configuration> {
  const file = process.env.CONFIGURATION ?? new URL('./cfg/ci_prod_env.json', import.meta.url);
  return JSON.parse(await readFile(file, 'utf8'));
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
