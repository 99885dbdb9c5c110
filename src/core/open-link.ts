import { log } from './log';
import { parseUrl } from './parse-url';
import { settings } from './settings';
import { plainText } from './text';

const SCHEMES = ['http:', 'https:', 'tel:', 'mailto:', 'sms:'];

/** The address, as the server writes it, unless it could run in the app or reach into the phone. */
export function openableLink(url: string): URL | undefined {
  const address = parseUrl(plainText(url));
  // An iPhone opens nothing for it.
  if (address?.protocol === 'geo:')
    return new URL(mapLink(address.searchParams.get('q') || address.pathname));
  return address && SCHEMES.includes(address.protocol) ? address : undefined;
}

/** A place, by its address or its coordinates, in the phone's map or the browser. */
export const mapLink = (place: string) =>
  `https://www.google.com/maps/search/?${new URLSearchParams({ api: '1', query: place })}`;

/**
 * Opens an address outside the app: a web page in the browser, a number in the dialler. False when it is refused.
 */
export function openLink(url: string): boolean {
  const address = openableLink(url);
  if (!address) {
    log.error('openLink', `Could not launch ${url}`);
    return false;
  }
  const link = document.createElement('a');
  link.href = address.href;
  link.rel = 'noopener noreferrer';
  if (address.protocol.startsWith('http')) link.target = '_blank';
  link.click();
  return true;
}

/** Opens the dialler. "#" belongs to numbers such as *144#. */
export const callPhoneNumber = (number: string) =>
  openLink(`tel:${number.replace(/\s/g, '').replaceAll('#', '%23')}`);

export function sendEmail(address: string, body: string, subject: string): boolean {
  const recipient = encodeURIComponent(address).replaceAll('%40', '@');
  const query = `subject=${encodeURIComponent(plainText(subject))}&body=${encodeURIComponent(plainText(body))}`;
  return openLink(`mailto:${recipient}?${query}`);
}

/** An app's page in the store. */
export const openStore = (appId = settings.appStoreId) =>
  openLink(`https://play.google.com/store/apps/details?id=${encodeURIComponent(appId)}`);
