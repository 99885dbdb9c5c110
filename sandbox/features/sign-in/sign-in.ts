/*
 * Signs customers in with a code of four digits that is printed on the console in place of a text
 * message. One endpoint makes the code and the next checks it, with the code, its expiry and the
 * counters kept per customer in between. All ways in end in signIn, which opens the session; the
 * device sign-in and the sandbox control go there without a code.
 */
import { randomInt } from 'node:crypto';
import type * as z from 'zod/mini';
import type { ResponseLogin } from '@/features/sign-in/sign-in-api';
import { control } from '../../kit/controls';
import {
  Answer,
  type Call,
  type Customer,
  isLanguage,
  openEndpoint,
  refuse,
  type Said,
  slice,
} from '../../kit/kit';
import { findOrAddCustomer } from '../../operator/customers';
import { openSession } from '../../operator/sessions';
import { profile } from '../account/account';

const MINUTE = 60_000;
const LIFETIME = 5 * MINUTE;
const MOST_ATTEMPTS = 3;
/** Who asks for more codes than this within the pause has to wait it out. */
const MOST_CODES = 5;
/**
 * The message for too many codes names these 15 minutes in its text, so both have to change
 * together.
 */
const PAUSE = 15 * MINUTE;

const MESSAGES: Record<'number' | 'often' | 'wrong' | 'expired' | 'attempts', Said> = {
  number: {
    fr: 'Entrez un numéro de Côte d’Ivoire.',
    en: 'Enter a number from Côte d’Ivoire.',
    ar: 'أدخل رقمًا من كوت ديفوار.',
  },
  often: {
    fr: 'Vous avez demandé trop de codes. Réessayez dans 15 minutes.',
    en: 'You’ve asked for too many codes. Try again in 15 minutes.',
    ar: 'طلبت رموزًا كثيرة. حاول مجددًا بعد 15 دقيقة.',
  },
  wrong: {
    fr: 'Ce code n’est pas le bon. Vérifiez le SMS et réessayez.',
    en: 'That’s not the right code. Check the text message and try again.',
    ar: 'الرمز غير صحيح. راجع الرسالة القصيرة وحاول مجددًا.',
  },
  expired: {
    fr: 'Ce code n’est plus valable. Demandez-en un nouveau.',
    en: 'This code has expired. Ask for a new one.',
    ar: 'انتهت صلاحية هذا الرمز. اطلب رمزًا جديدًا.',
  },
  attempts: {
    fr: 'Trop d’essais. Demandez un nouveau code.',
    en: 'Too many attempts. Ask for a new code.',
    ar: 'محاولات كثيرة. اطلب رمزًا جديدًا.',
  },
};

const codes = slice(() => ({ code: '', expires: 0, attempts: 0, sent: [] as number[] }));

/** The last code that was "sent" to a number. */
export const lastCode = (msisdn: string) => codes(findOrAddCustomer(msisdn)).code;

control('/sandbox/code', ({ msisdn }) => ({ code: lastCode(String(msisdn)) }));

openEndpoint('/explicit-identify/token', ({ body, headers, say }) => {
  const msisdn = String(body.msisdn);
  // The number comes with the country code and without a plus sign, as in 2250707070707.
  if (!/^225\d{10}$/.test(msisdn)) refuse(400, 400, say(MESSAGES.number));
  const customer = findOrAddCustomer(msisdn);
  if (customer.barred) refuse(403, customer.barred);
  const state = codes(customer);
  const now = Date.now();
  // Requests older than the pause drop out, and this one is counted before the check. Five pass
  // within 15 minutes and the sixth is refused; asking again meanwhile counts too and makes the
  // wait longer.
  state.sent = [...state.sent.filter((time) => time > now - PAUSE), now];
  if (state.sent.length > MOST_CODES) refuse(429, 429, say(MESSAGES.often));
  // A new code replaces the one before and gives back all attempts. The zeros in front are kept,
  // so 42 becomes "0042".
  Object.assign(state, {
    code: String(randomInt(10_000)).padStart(4, '0'),
    expires: now + LIFETIME,
    attempts: 0,
  });
  const link = `${headers.get('origin') ?? 'https://tavik.example'}/auth/${state.code}`;
  console.log(`SMS to +${msisdn}: your Tavik code is ${state.code}. Or open ${link}`);
  return new Answer(201);
});

openEndpoint('/explicit-identify/verify', (call) => {
  const { body, say } = call;
  const customer = findOrAddCustomer(String(body.msisdn));
  const state = codes(customer);
  // This comes before the code is compared, so after three wrong codes even the right one is
  // refused until a new code is made.
  if (state.attempts >= MOST_ATTEMPTS) refuse(403, 403, say(MESSAGES.attempts));
  if (!state.code || state.expires < Date.now()) refuse(403, 403, say(MESSAGES.expired));
  // The comparison is strict, so the code has to arrive as a string; as a number it would count as
  // a wrong attempt.
  if (body.otp !== state.code) {
    state.attempts += 1;
    // The third wrong code already gets the message about attempts, since no further try is left.
    refuse(401, 401, say(state.attempts < MOST_ATTEMPTS ? MESSAGES.wrong : MESSAGES.attempts));
  }
  // A code works once, and signing in also clears the count of codes asked for.
  Object.assign(state, { code: '', sent: [] });
  return signIn(customer, call);
});

/** A phone without a SIM card of its own in here: the line is always the first customer's. */
openEndpoint('/dedud/token', (call) => signIn(findOrAddCustomer('2250707070707'), call));

control('/sandbox/session', ({ msisdn, language }) =>
  signIn(findOrAddCustomer(String(msisdn)), { language: isLanguage(language) ? language : 'fr' }),
);

function signIn(customer: Customer, { language }: Pick<Call, 'language'>): z.input<typeof ResponseLogin> {
  // The operator writes to customers in the language that they last signed in with.
  customer.language = language;
  const { msisdn, firstName, lastName } = customer;
  const { name, email, avatar, collectData, showCollectDataBS } = profile(customer);
  // Only this part of the profile goes out with the sign-in; birthdate and address stay behind.
  const known = { firstName, lastName, name, email, avatar, collectData, showCollectDataBS };
  return {
    ...openSession(customer),
    ...known,
    msisdn,
    userName: msisdn,
    lang: language,
  };
}
