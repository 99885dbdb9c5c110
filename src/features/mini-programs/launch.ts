import * as z from 'zod/mini';
import { isLocalHost } from '@/core/listed-hosts';
import { parseUrl } from '@/core/parse-url';
import { siteOrigin } from '@/core/second-origin';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { opt, text, vital } from '@/entities/codecs';

const MiniAppParams = z.object({
  entryPath: vital(text),
  isForceUpdate: opt(z.boolean()),
  params: vital(text),
});

/** What a destination's body says of the program to start. */
export const TcmppParams = z.object({
  miniAppId: opt(text),
  miniAppVersion: opt(text),
  miniAppVerType: opt(z.union([z.int(), text])),
  miniAppParams: vital(MiniAppParams),
});
export type TcmppParams = z.output<typeof TcmppParams>;

export type Program = { appId: string; name: string; url: string };

/** The listed program, and its page for these start options. Nothing where that isn't at the listed origin. */
export function programOf({ miniAppId, miniAppParams = {} }: TcmppParams): Program | undefined {
  const listed = settings.miniPrograms?.find((program) => program.miniAppId === miniAppId);
  if (!listed) return;
  const home = listed.site ? siteOrigin(listed.site) : (listed.url ?? '');
  const { entryPath, params } = miniAppParams;
  // "/basket" is a page of the program, wherever on its site that stands; "//basket" is another site.
  const entry = isBlank(entryPath) ? '' : plainText(entryPath).replace(/^\/(?!\/)/, '');
  const url = parseUrl(entry, home);
  if (!url) return;

  const isSecure = url.protocol === (isLocalHost(url.hostname) ? 'http:' : 'https:');
  // On the app's own origin no frame could hold it back.
  if (!isSecure || url.origin !== new URL(home).origin || url.origin === location.origin) return;
  if (!isBlank(params) && params !== '=') {
    const given = new URLSearchParams(plainText(params));
    for (const name of given.keys()) url.searchParams.delete(name);
    for (const [name, value] of given) url.searchParams.append(name, value);
  }
  return { appId: listed.miniAppId, name: listed.name, url: url.href };
}
