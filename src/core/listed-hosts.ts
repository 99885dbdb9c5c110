import { parseUrl } from './parse-url';

/** A name of this very machine, which needs no certificate. */
export const isLocalHost = (hostname: string) => hostname.endsWith('.localhost');

/** The entry of `web_page_hosts` that an address belongs to. Only those pages may learn who the customer is. */
export function listedHostOf(address: string, hosts: readonly string[]): string | undefined {
  const url = parseUrl(address);
  if (!url) return undefined;
  const { protocol, host, hostname, username, password } = url;
  const isLocal = isLocalHost(hostname);
  if (protocol !== (isLocal ? 'http:' : 'https:') || username || password) return undefined;
  return hosts.find((listed) => listed === host || (isLocal && listed === hostname));
}
