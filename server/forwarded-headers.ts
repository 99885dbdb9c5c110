import type { IncomingMessage } from 'node:http';
import { BlockList, isIP } from 'node:net';
import type { Configuration } from './configuration';

/** What the app itself sends. No other header of a caller gets past the gateway. */
const APP_HEADERS = [
  ...['accept', 'accept-encoding', 'authorization', 'content-type', 'range', 'user-agent'],
  ...['x-api-version', 'x-lang', 'x-lang-mobile', 'x-release-version', 'x-request-id', 'x-tenantid'],
  ...['devicemanufacturer', 'devicemodel', 'deviceos', 'deviceosversion', 'deviceuuid'],
  ...['rootuniverse', 'versionapp', 'versionname', 'x_vororerozo_client', 'x-drm-custom-data'],
];

const familyOf = (address: string) => (isIP(address) === 6 ? 'ipv6' : 'ipv4');

/**
 * The operator recognises a line by its own network's headers, or by where it calls from. Both are believed only
 * from a configured proxy: else anybody could sign in as anybody.
 */
export function forwardedHeaders({ trusted_proxies = [], line_headers = [] }: Configuration) {
  const proxies = new BlockList();
  for (const proxy of trusted_proxies) {
    const [address = '', bits] = proxy.split('/');
    if (bits) proxies.addSubnet(address, Number(bits), familyOf(address));
    else proxies.addAddress(address, familyOf(address));
  }
  const isProxy = (address: string) =>
    trusted_proxies.length > 0 && proxies.check(address, familyOf(address));
  const fromProxy = [...APP_HEADERS, ...line_headers.map((name) => name.toLowerCase())];

  return ({ headers, socket }: IncomingMessage): Record<string, string> => {
    let caller = socket.remoteAddress ?? '';
    const forwarded: Record<string, string> = {};
    for (const name of isProxy(caller) ? fromProxy : APP_HEADERS) {
      if (headers[name] !== undefined) forwarded[name] = String(headers[name]);
    }
    // Each proxy adds its own caller at the end; what stands before the first stranger is that stranger's claim.
    const hops = String(headers['x-forwarded-for'] ?? '').split(',');
    while (isProxy(caller)) {
      const before = hops.pop()?.trim() ?? '';
      if (!isIP(before)) break;
      caller = before;
    }
    forwarded['x-forwarded-for'] = caller;
    return forwarded;
  };
}
