// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { contactsTexts } from '@/app-state/contacts-texts';
import { permissionTexts } from '@/app-state/permissions-texts';
import { shopTexts } from '@/features/shop-locator/texts';
import { tvTexts } from '@/features/tv/texts';
import { ticketTexts } from '@/organisms/offers/ticket-counters/texts';
import { playerTexts } from '@/templates/player/texts';
import { texts as ar } from './ar';
import { texts as en } from './en';
import { texts as fr } from './fr';
import { language, languageName, S, setLanguage } from './texts';

/** French and Arabic leave its value out on purpose. */
const LEFT_OUT = 'content_dialog_logout 71';

/** Which of its two values each message shows: "label_max_receivers_error 71". */
const placeholders = (texts: typeof en) =>
  Object.entries(texts).flatMap(([key, text]) => {
    if (typeof text === 'string') return [];
    const shown = (text as (...values: number[]) => string)(71, 72);
    return [71, 72].filter((value) => shown.includes(String(value))).map((value) => `${key} ${value}`);
  });

test.each([
  ['fr', fr],
  ['ar', ar],
] as const)('%s has every text and shows the same values in it as English', (_, texts) => {
  expect(Object.keys(texts).sort()).toEqual(Object.keys(en).sort());
  const expected = placeholders(en).filter((entry) => entry !== LEFT_OUT);
  expect(placeholders(texts).sort()).toEqual(expected.sort());
});

/** Names that stay in Latin letters within an Arabic text. */
const NAMES =
  /Brivon( Money| Telecom)?|Tavik( TV)?|Mobile Connect|Channel|Chrome|Safari|Samsung Internet|iPhone|Pi|Wi-Fi|FCFA|PDF|VCF|QR|SIM|SOS/g;
/** Customer service reads this one, at the foot of an e-mail. */
const NOT_FOR_CUSTOMERS = ['label_email_description'];

test('no Arabic text is left in Latin letters, or written from its end', async () => {
  await setLanguage('ar');
  const faulty = [
    ar,
    tvTexts(),
    playerTexts(),
    contactsTexts(),
    ticketTexts(),
    shopTexts(),
    permissionTexts(),
  ]
    .flatMap(Object.entries)
    .filter(([key, text]) => {
      const shown: string = typeof text === 'string' ? text : text(71, 72, 73);
      const isForeign = /\p{Script=Latin}/u.test(shown.replace(NAMES, ''));
      const isBackwards = /^\s*[.!?؟A-Za-z].*\p{Script=Arabic}/su.test(shown);
      return (isForeign || isBackwards) && !NOT_FOR_CUSTOMERS.includes(key);
    });
  expect(faulty).toEqual([]);
});

test.each([
  ['fr', /'| [;:!?»]|« |\d sur \d/],
  ['en', /'| [;:!?]|\d of \d/],
  ['ar', /\d من \d/],
] as const)('the texts in %s have their own marks and blanks', async (code, fault) => {
  await setLanguage(code);
  const shown = [S, tvTexts(), playerTexts(), ticketTexts(), shopTexts(), permissionTexts()]
    .flatMap(Object.entries)
    .filter(([key]) => !NOT_FOR_CUSTOMERS.includes(key))
    .map(([, text]): string => (typeof text === 'string' ? text : text(71, 72, 73)));
  expect(shown.filter((text) => fault.test(text))).toEqual([]);
});

test('the last language asked for wins, and the document follows it', async () => {
  await Promise.all([setLanguage('en'), setLanguage('ar')]);
  expect([language(), S.label_ok]).toEqual(['ar', 'موافق']);
  expect(document.documentElement).toMatchObject({ lang: 'ar', dir: 'rtl' });

  await setLanguage('fr');
  expect([language(), S.label_ok, S.label_FAQ]).toEqual(['fr', 'OK', 'Centre d’aide']);
  expect(document.documentElement).toMatchObject({ lang: 'fr', dir: 'ltr' });
});

test.each(['es', 'FR', ''])(
  'the language "%s", without texts of its own, shows the French ones',
  async (code) => {
    await setLanguage('en');
    await setLanguage(code);
    expect([language(), S]).toEqual(['fr', fr]);
  },
);

test.each([
  ['fr', 'Français'],
  ['pt_BR', 'Português (Brasil)'],
])('the language %s is called %s', (code, name) => {
  expect(languageName(code)).toBe(name);
});
