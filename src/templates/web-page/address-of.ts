import { err, ok } from 'neverthrow';
import { getWebAccess } from '@/api/web-access';
import { type Outcome, ParseException } from '@/core/failures';
import { parseUrl } from '@/core/open-link';
import { plainText } from '@/core/text';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';

/** What the in-app web page is opened with. It never puts a token into an address. */
export type WebPageData = {
  arguments: ArgumentsDataScreen;
  /** The page is for the signed-in customer, or for whoever holds the destination's own token. */
  access?: 'customer' | 'specificToken';
};

/** Where the page is now. One that must know the customer gets an address that opens it once, made anew each time. */
export async function addressOf({ arguments: page, access }: WebPageData): Promise<Outcome<string>> {
  const url = plainText(page.url);
  if (!access) return webAddress(url);
  const specificToken = access === 'specificToken' ? page.specificToken : undefined;
  return (await getWebAccess({ url, specificToken })).andThen(({ accessLink }) => webAddress(accessLink));
}

/** Anything else, a script for one, isn't shown. */
const webAddress = (url = ''): Outcome<string> =>
  parseUrl(url)?.protocol.startsWith('http') ? ok(url) : err(new ParseException('no address of a web page'));
