import { EncryptedStore } from './encrypted-store';
import type { Answer, Request } from './http-client';
import { log } from './log';
import { settings } from './settings';

const store = new EncryptedStore('RESPONSES');
const note = (error: unknown) => log.error('response cache', error);

/** Counts how often the cache was emptied: an answer that was asked for earlier is old when it arrives. */
let age = 0;

/** Requests for a listed screen share one answer, except where they differ in this field. */
const DISTINGUISHED_BY: Record<string, string> = {
  MY_LINE: 'msisdn',
  MARKETPLACE_EVENTS_TICKETS: 'filterValue',
};

const isScreenData = (url: URL) => url.href.includes('screens/data');
const isAccessCheck = (url: URL) => url.href.includes('ott/verify');

const fieldsOf = (body: unknown) => Object(body) as Record<string, unknown>;
const isListed = (screenName: unknown) => settings.listCachesScreen.some((listed) => listed === screenName);

function nameOf(url: URL, body: unknown): string {
  if (!isScreenData(url)) return url.href;
  const fields = fieldsOf(body);
  // "For me" is the line that the page was opened from: its number may stand in any field.
  if (!isListed(fields.screenName) || fields.screenName === 'CONTACT_CHOICE')
    return url.href + JSON.stringify(body);
  const field = DISTINGUISHED_BY[String(fields.screenName)];
  return field && field in fields ? `${fields.screenName}_${fields[field]}` : String(fields.screenName);
}

async function digest(text: string): Promise<string> {
  const bytes = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  return Array.from(new Uint8Array(bytes), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

const expiry = () => Date.now() + settings.cacheOptionsMaxStaleDurationMinutes * 60_000;

/** Where the answer to a request is kept; undefined for the many that are always asked of the server. */
export function cachedAnswer({ method, body }: Request, url: URL, session: string) {
  if (method !== 'GET' && method !== 'POST') return undefined;
  if (!isScreenData(url) && !isAccessCheck(url)) return undefined;
  const bornIn = age;
  // With the session in the name, no customer ever finds another one's answer.
  const naming = digest(`${session}\n${nameOf(url, body)}`);
  return {
    async read(): Promise<Answer | undefined> {
      try {
        const name = await naming;
        const answer = (await store.read(name)) as Answer | undefined;
        if (answer) store.extend(name, expiry()).catch(note);
        return answer;
      } catch (error) {
        note(error);
      }
    },
    async keep(answer: Answer): Promise<void> {
      if (isScreenData(url) && !isListed(fieldsOf(answer.body).screenName)) return;
      const expires = expiry();
      try {
        const name = await naming;
        if (bornIn === age) await store.write(name, answer, expires);
      } catch (error) {
        note(error);
      }
    },
  };
}

/** After it, every page is asked of the server again. */
export async function clearResponseCache(): Promise<void> {
  age += 1;
  await store.clear().catch(note);
}

export const removeStaleResponses = (): Promise<void> => store.removeExpired().catch(note);
