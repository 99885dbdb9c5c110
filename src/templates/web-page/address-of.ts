import { err, ok } from 'neverthrow';
import { session } from '@/api/session';
import { getRelayedAddress } from '@/api/web-access';
import { type Outcome, ParseException } from '@/core/failures';
import { listedHostOf } from '@/core/listed-hosts';
import { parseUrl } from '@/core/parse-url';
import { settings } from '@/core/settings';
import { plainText } from '@/core/text';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { isWebPayment } from '@/payments/meaning';

/** What the in-app web page is opened with. It never puts a token into an address. */
export type WebPageData = {
  arguments: ArgumentsDataScreen;
  /** The page is for the signed-in customer, or for whoever holds the destination's own token. */
  access?: 'customer' | 'specificToken';
};

export type Address = {
  url: string;
  /** It comes through the gateway, and so tells where it is. */
  isRelayed: boolean;
};

/**
 * Where to open the page now. The gateway relays those of listed hosts that get a token or take money, at an address
 * made anew each time. Any other host's page opens as it is, and gets no token.
 */
export async function addressOf({ arguments: page, access }: WebPageData): Promise<Outcome<Address>> {
  const url = plainText(page.url);
  // Anything else, a script for one, isn't shown.
  if (!parseUrl(url)?.protocol.startsWith('http')) return err(new ParseException('no address of a web page'));
  const isRelayed = Boolean((access || isWebPayment(page)) && listedHostOf(url, settings.webPageHosts));
  if (!isRelayed) return ok({ url, isRelayed });
  const token = access && { customer: session.token, specificToken: page.specificToken }[access];
  return (await getRelayedAddress(url, token)).map((relayed) => ({ url: relayed, isRelayed }));
}
