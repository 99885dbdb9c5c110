/*
 * Serves the help site, a page of common questions with their answers in the reader's language,
 * and exports those questions for the chat. The page shows them all in array order and ignores
 * `about`. For the chat the order decides: it takes the first entry whose pattern matches, so a
 * broad pattern placed early hides later ones.
 */
import type { Said } from '../../kit/kit';
import { site } from '../../kit/sites';
import { framedPage, languageOf } from '../web-pages/partner-page';

const TITLE: Said = { fr: 'Questions fréquentes', en: 'Common questions', ar: 'الأسئلة الشائعة' };

/** The chat's agent gives the same answers, to the messages that match `about`. */
export const QUESTIONS: { about: RegExp; question: Said; answer: Said }[] = [
  {
    about: /code|pin\b|رمز/i,
    question: { fr: 'J’ai oublié mon code secret', en: 'I forgot my secret code', ar: 'نسيت رمزي السري' },
    answer: {
      fr: 'Touchez « Code secret oublié ? » sous le clavier, ou passez en boutique avec une pièce d’identité.',
      en: 'Tap “Forgot your secret code?” below the keypad, or visit a shop with your ID.',
      ar: 'اضغط على «هل نسيت رمزك السري؟» أسفل لوحة الأرقام، أو زر أحد متاجرنا ومعك وثيقة هوية.',
    },
  },
  {
    about: /transfer|argent|money|تحويل/i,
    question: { fr: 'Mon transfert n’est pas arrivé', en: 'My transfer hasn’t arrived', ar: 'لم يصل تحويلي' },
    answer: {
      fr: 'Vérifiez son état dans vos opérations. S’il est débité, créez une réclamation : nous répondons sous 48 h.',
      en: 'Check its status in your transactions. If you were charged, make a complaint: we answer within 48 hours.',
      ar: 'تحقق من حالته في عملياتك. إذا خُصم المبلغ فقدّم شكوى، وسنرد خلال 48 ساعة.',
    },
  },
  {
    about: /sim\b|perdu|lost|stolen|شريحة|فقدت/i,
    question: { fr: 'J’ai perdu ma carte SIM', en: 'I lost my SIM card', ar: 'فقدت شريحتي' },
    answer: {
      fr: 'Appelez le 0707 pour bloquer la ligne, puis retirez une nouvelle carte en boutique.',
      en: 'Call 0707 to block the line, then collect a new card from a shop.',
      ar: 'اتصل بالرقم 0707 لإيقاف الخط، ثم استلم شريحة جديدة من أحد متاجرنا.',
    },
  },
];

site('help', (request) => {
  const language = languageOf(request);
  // The texts go into the markup as they stand, so a new entry must not contain characters that
  // HTML would read as tags. Entities are no way out: the chat shows the same answers as plain
  // text, where an entity would appear letter by letter.
  const sections = QUESTIONS.map(
    ({ question, answer }) => `<section><h2>${question[language]}</h2><p>${answer[language]}</p></section>`,
  );
  const content = `<h1>${TITLE[language]}</h1>${sections.join('')}`;
  return framedPage({ name: 'Brivon', colour: '#b04f00' }, language, content);
});
