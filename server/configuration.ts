import { readFile } from 'node:fs/promises';

export interface Configuration {
  base_url?: string;
  /** The base64 text of the SHA-256 digest of the backend's certificate in DER form. */
  certificate_pinning_fingerprint?: string;
  /** Where the app itself is reached, and where the links are that only stand for others. */
  deeplink_host?: string;
  base_host_deep_link?: string;
  /** Others' pages are served at the names below it. */
  pages_host?: string;
  batch_live_api_key_android?: string;
  batch_inbox_secret_android?: string;
  [key: string]: unknown;
}

const SERVER_ONLY = [
  'encrypt',
  'certificate_pinning_fingerprint',
  'segment_write_key_android',
  'batch_live_api_key_android',
  'batch_inbox_secret_android',
  'lsasrw_kan_ajj',
];

export async function readConfiguration(): Promise<Configuration> {
  const file = process.env.CONFIGURATION ?? new URL('./cfg/ci_prod_env.json', import.meta.url);
  return JSON.parse(await readFile(file, 'utf8'));
}

/** What the browser may know. */
export function publicConfiguration(configuration: Configuration): Configuration {
  const entries = Object.entries(configuration).filter(([key]) => !SERVER_ONLY.includes(key));
  return Object.fromEntries(entries);
}
