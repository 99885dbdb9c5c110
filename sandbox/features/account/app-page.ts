/*
 * Answers requests to the `get` site with one small page in the reader's language: a pitch and a
 * button that leads to the app.
 */
import type { Said } from '../../kit/kit';
import { site } from '../../kit/sites';
import { languageOf, partnerPage } from '../web-pages/partner-page';

const PITCH: Said = {
  fr: 'Votre ligne, votre argent et vos services préférés, dans une seule application.',
  en: 'Your line, your money and your favorite services, all in one app.',
  ar: 'خطك وأموالك وخدماتك المفضلة في تطبيق واحد.',
};
const OPEN: Said = { fr: 'Ouvrir Tavik', en: 'Open Tavik', ar: 'افتح Tavik' };

/** Where the app is rated, and where those go to whom a customer recommends it. */
site('get', (request) => {
  const language = languageOf(request);
  // Resolving `/` against the request's own address, minus its leading `get.`, keeps the scheme
  // and port and drops the path and query.
  const app = new URL('/', request.url.replace('//get.', '//'));
  const content = `<h1>Tavik</h1><section><p>${PITCH[language]}</p><a href="${app}">${OPEN[language]}</a></section>`;
  return partnerPage({ name: 'Brivon', colour: '#b04f00' }, language, content);
});
