/*
 * Holds the terms of the service and publishes them as PDFs, one in French and one in English for
 * each document. `inLanguages` returns the addresses as a `Said`, so samples pick a PDF with `say`
 * just as they pick a text. The documents are made when the module loads, so `TERMS` must stand
 * above the two constants at the end.
 */
import { publicDocument } from '../kit/documents';
import type { Said } from '../kit/kit';

export const TERMS: [heading: Said, text: Said][] = [
  [
    { fr: '1. Le service', en: '1. The service', ar: '1. الخدمة' },
    {
      fr: 'Tavik réunit votre ligne Brivon, votre compte Brivon Money et les offres de nos partenaires.',
      en: 'Tavik brings together your Brivon line, your Brivon Money account and our partners’ offers.',
      ar: 'يجمع Tavik خطك لدى Brivon وحسابك في Brivon Money وعروض شركائنا.',
    },
  ],
  [
    { fr: '2. Votre code secret', en: '2. Your secret code', ar: '2. رمزك السري' },
    {
      fr: 'Il est strictement personnel. Brivon ne vous le demandera jamais.',
      en: 'It is strictly personal. Brivon will never ask you for it.',
      ar: 'رمزك شخصي تمامًا، ولن تطلبه منك Brivon أبدًا.',
    },
  ],
  [
    { fr: '3. Frais et résiliation', en: '3. Fees and cancellation', ar: '3. الرسوم والإلغاء' },
    {
      fr: 'Les frais sont affichés avant chaque paiement. Vous pouvez résilier à tout moment.',
      en: 'Fees are shown before each payment. You can cancel at any time.',
      ar: 'تُعرض الرسوم قبل كل دفعة، ويمكنك الإلغاء في أي وقت.',
    },
  ],
];

/** A document's address in each language. The sandbox's PDFs have no Arabic letters. */
function inLanguages(name: string, titles: Record<'fr' | 'en', string>): Said {
  // `flat` opens the pairs, so three sections become six lines, each heading followed by its text.
  const address = (language: 'fr' | 'en') =>
    publicDocument(
      `${name}-${language}`,
      titles[language],
      TERMS.flat().map((line) => line[language]),
    );
  // Made once and used for both `en` and `ar`, so each document is published twice rather than
  // three times.
  const en = address('en');
  return { fr: address('fr'), en, ar: en };
}

export const TERMS_PDF = inLanguages('terms', { fr: 'Conditions générales', en: 'Terms and conditions' });
/**
 * Has the same lines as the terms; only the name and the title differ. The distinct name gives
 * `contract-fr` and `contract-en` beside `terms-fr` and `terms-en`.
 */
export const CONTRACT_PDF = inLanguages('contract', { fr: 'Contrat de service', en: 'Service contract' });
