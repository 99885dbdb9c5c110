import * as z from 'zod/mini';
import { resetIdentity } from '@/core/analytics';
import { http } from '@/core/http-client';
import { localStore } from '@/core/local-store';
import { clearRequestLog } from '@/core/request-log';
import { clearResponseCache } from '@/core/response-cache';
import { getDefaultLangApp } from '@/core/settings';
import { jsonMap, opt, text, vital } from '@/entities/codecs';
import { UserEntity } from '@/entities/user';
import { forgetFiles } from '@/platform/kept-files';

/**
 * The secret code as the keypad encoded it while the customer allowed biometric unlock, to be sent again after a
 * biometric check. Its digits are in none of these.
 */
export const SecretCodeData = z.object({
  position: opt(text),
  secret: opt(text),
  /** Names the keypad that made the two above. */
  em: opt(text),
  emSpecific: opt(text),
  encryptionKeySpecific: opt(text),
  /** For top-ups with an encryption of their own. */
  secretSpecific64: opt(text),
  /** For the other operations with an encryption of their own. */
  secretSpecific16: opt(text),
  emSpecific16: opt(text),
  encryptionKeySpecific16: opt(text),
  /** What the device's owner passes before any of these is used, as they are sealed with its key. */
  guard: vital(z.object({ credential: text, salt: text })),
});
export type SecretCodeData = z.output<typeof SecretCodeData>;

/** Where somebody wants to get by a tap outside the app's pages: a link, or a message of the inbox. */
const Tap = z.object({
  link: opt(text),
  identifier: opt(text),
  /** Of the message, as JSON text. */
  destinationModel: opt(text),
  /** It was tapped in the inbox. */
  isRead: opt(z.boolean()),
});
export type Tap = z.output<typeof Tap>;

const WaitingTap = z.extend(Tap, {
  /** The customer's number. */
  of: text,
  /** In milliseconds since 1970. */
  since: z.int(),
  /** The session ended at its page. */
  hasEndedSession: opt(z.boolean()),
});

interface Lasts {
  /** "signOut" for all that is of the customer: the next one finds nothing of it. */
  until: 'signOut' | 'replaced';
}

const kept = <Schema extends z.ZodMiniType, Otherwise>(
  key: string,
  schema: Schema,
  otherwise: () => Otherwise,
  { until }: Lasts,
) => ({
  key,
  until,
  read(): z.output<Schema> | Otherwise {
    const value = z.safeDecode(schema, localStore.peek(key) as z.input<Schema>);
    return value.success ? value.data : otherwise();
  },
  write: (value: z.output<Schema> | undefined) =>
    localStore.write(key, value === undefined ? undefined : z.encode(schema, value)),
});

const nothing = () => undefined;
const emptyText = () => '';

const FIELDS = {
  token: kept('SELLER_TOKEN_KEY', text, emptyText, { until: 'signOut' }),
  refreshToken: kept('SELLER_TOKEN_REFRESH_KEY', text, emptyText, { until: 'signOut' }),
  user: kept('SELLER_USER_KEY', UserEntity, nothing, { until: 'signOut' }),
  msisdn: kept('MSISDN', text, emptyText, { until: 'signOut' }),
  /** The copy that biometric unlock uses. Each number has its own in the list in `biometric-unlock.ts`. */
  codeCopy: kept('SECRET_CODE_KEY_', SecretCodeData, nothing, { until: 'signOut' }),
  /** The consent to analytics; who was never asked has not refused. */
  collectData: kept('COLLECT_DATA', z.boolean(), nothing, { until: 'signOut' }),
  /** False while the question for that consent is still to be put. */
  showBottomSheetCollectData: kept('SHOW_BOTTOM_SHEET_COLLECT_DATA', z.boolean(), nothing, {
    until: 'signOut',
  }),
  /** The data of the pages that show without a network, as `kept-pages.ts` names them. */
  pages: kept('PAGES', jsonMap, nothing, { until: 'signOut' }),
  /** Whose new account waits for the code that activates it, and since when (ms). */
  awaitedActivation: kept('AWAITED_ACTIVATION', z.object({ msisdn: text, since: z.int() }), nothing, {
    until: 'signOut',
  }),
  /** Whose new wallet still has its first secret code, which only the page that replaces it names. */
  firstCodeOf: kept('FIRST_CODE_OF', text, emptyText, { until: 'signOut' }),
  /** Base64 templates by screen name. Guests have their own: a customer's would show them a wallet. */
  templates: kept('TEMPLATES_LEY', jsonMap, nothing, { until: 'signOut' }),
  /** When the server last changed what pages show, as far as this device knows. */
  timestampUpdateCache: kept('CACHE_LAST_UPDATE', z.int(), () => 0, { until: 'signOut' }),
  /** The number that last asked for a code here, sent or not, until it is refused or somebody has signed in. */
  codeAskedFor: kept('CODE_ASKED_FOR', text, emptyText, { until: 'signOut' }),
  /** When a code was last sent to `authMsisdn`, until somebody has signed in. */
  codeSentAt: kept('CODE_SENT_AT', z.int(), () => 0, { until: 'signOut' }),

  /** What was tapped waits until its customer is there, who may have to sign in again first. */
  waitingTap: kept('WAITING_TAP', WaitingTap, nothing, { until: 'replaced' }),
  /** The last number that signed in, or was sent a code to do so. */
  authMsisdn: kept('AUTH_MSISDN_KEY', text, emptyText, { until: 'replaced' }),
  language: kept('SELLER_LANGUAGE__KEY', text.check(z.minLength(1)), getDefaultLangApp, {
    until: 'replaced',
  }),
  /** Whoever signs in next has chosen the language on the way: it holds, whatever their profile says. */
  hasChosenLanguage: kept('LANGUAGE_CHOSEN_KEY', z.boolean(), nothing, { until: 'replaced' }),
  theme: kept('SELLER_THEME_KEY', z.int(), () => 0, { until: 'replaced' }),
  globalSettings: kept('GLOBAL_SETTINGS', jsonMap, nothing, { until: 'replaced' }),
  firstLaunch: kept('FIRST_LAUNCH_KEY', z.boolean(), nothing, { until: 'replaced' }),
  isVoreAuthenticated: kept('IS_VORE_AUTHENTICATED', z.boolean(), nothing, { until: 'replaced' }),
  /** False once biometric unlock has been offered. */
  showBottomSheetBiometricAuth: kept('SHOW_BOTTOM_SHEET_BIOMETRIC_AUTH', z.boolean(), nothing, {
    until: 'replaced',
  }),
};

export type Session = { readonly [Name in keyof typeof FIELDS]: ReturnType<(typeof FIELDS)[Name]['read']> };
type Name = keyof Session;

/** What the device knows of its customer and their choices, read at once: `session.msisdn`. */
export const session = Object.defineProperties(
  {},
  Object.fromEntries(
    Object.entries(FIELDS).map(([name, { read }]) => [name, { get: read, enumerable: true }]),
  ),
) as Session;

type Listener = (changed: Name[]) => void;
const listeners = new Set<Listener>();
const tell = (changed: Name[]) => {
  for (const listener of [...listeners]) listener(changed);
};

/** `remember({ language: 'fr' })`; undefined forgets. False when the change will be lost with this page. */
export async function remember(changes: Partial<Session>): Promise<boolean> {
  const names = Object.keys(changes) as Name[];
  const written = names.map((name) => FIELDS[name].write(changes[name] as never));
  tell(names);
  return (await Promise.all(written)).every(Boolean);
}

/** Tells which fields have new values, those that another tab has written too. */
export function onRemembered(listener: Listener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

localStore.onChangedElsewhere((key) => {
  const names = Object.keys(FIELDS) as Name[];
  tell(names.filter((name) => FIELDS[name].key === key));
});

/**
 * Tells that another customer holds the phone now, or none. Whoever keeps something of the last one in memory drops it
 * here. It may come twice: another tab tells of the token and of the number one by one.
 */
export const onCustomerChanged = (listener: () => void) =>
  onRemembered((changed) => {
    if (changed.includes('token') || changed.includes('msisdn')) listener();
  });

/** Leaves nothing of the customer behind but the lists that are theirs alone and found again at their next sign-in. */
export async function endSession(): Promise<void> {
  resetIdentity();
  clearRequestLog();
  const names = (Object.keys(FIELDS) as Name[]).filter((name) => FIELDS[name].until === 'signOut');
  const forgotten = remember({
    ...Object.fromEntries(names.map((name) => [name, undefined])),
    authMsisdn: session.msisdn || session.authMsisdn,
  });
  await Promise.all([forgotten, clearResponseCache(), forgetFiles()]);
}

http.onSignedOut(endSession);
