/*
 * Serves the shop as a small site of its own: the page, its two scripts and the state of an order.
 * The page is built on the server in the customer's language, and `shop-script.js` then brings it
 * to life in the browser. The two share element ids and data attributes, so a change to the markup
 * must be matched in the script. Whether an order is paid comes from `paidOrders`, which the
 * payment endpoint fills.
 */
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { money } from '../../kit/formats';
import type { Language, Said } from '../../kit/kit';
import { site } from '../../kit/sites';
import { languageOf, partnerPage } from '../web-pages/partner-page';
import { paidOrders } from './payments';
import { SANDBOX_PROGRAM } from './program';

/** The last one costs more than the first customer has. */
const GOODS: [Said, number][] = [
  [{ fr: 'Riz parfumé, 5 kg', en: 'Fragrant rice, 5 kg', ar: 'أرز معطّر، 5 كغ' }, 4_500],
  [{ fr: 'Huile, 1 litre', en: 'Oil, 1 litre', ar: 'زيت، لتر واحد' }, 1_200],
  [{ fr: 'Café moulu, 250 g', en: 'Ground coffee, 250 g', ar: 'قهوة مطحونة، 250 غ' }, 1_800],
  [{ fr: 'Réfrigérateur', en: 'Fridge', ar: 'ثلاجة' }, 189_000],
];

/**
 * `satisfies` checks each entry against `Said` yet keeps the exact keys, so `say` in `shopPage`
 * accepts no unknown name.
 */
const WORDS = {
  welcome: {
    fr: 'Vos courses, livrées ce soir',
    en: 'Groceries, delivered tonight',
    ar: 'مشترياتك تصلك الليلة',
  },
  hello: { fr: 'Bonjour', en: 'Hello', ar: 'مرحبًا' },
  login: { fr: 'Se connecter avec Tavik', en: 'Sign in with Tavik', ar: 'الدخول عبر Tavik' },
  add: { fr: 'Ajouter', en: 'Add', ar: 'إضافة' },
  remove: { fr: 'Retirer', en: 'Remove', ar: 'إزالة' },
  basket: { fr: 'Panier', en: 'Basket', ar: 'السلة' },
  pay: { fr: 'Payer avec Tavik', en: 'Pay with Tavik', ar: 'الدفع عبر Tavik' },
  paid: { fr: 'Commande payée. Merci !', en: 'Order paid. Thank you!', ar: 'تم دفع الطلب. شكرًا!' },
  again: { fr: 'Nouvelle commande', en: 'New order', ar: 'طلب جديد' },
  failed: {
    fr: 'Cela n’a pas marché. Réessayez.',
    en: 'That didn’t work. Try again.',
    ar: 'لم ينجح ذلك. حاول مجددًا.',
  },
  terms: { fr: 'Conditions de Tavik', en: 'Tavik’s terms', ar: 'شروط Tavik' },
} satisfies Record<string, Said>;

/**
 * The script hides elements through their `hidden` attribute. Without `!important`, a rule that
 * sets `display` could show them again.
 */
const STYLE = `
  [hidden] { display: none !important }
  header { display: none }
  main { gap: 12px; padding: 16px }
  .row { align-items: center }
  .row p { flex: 1 }
  .row button { inline-size: 40px; block-size: 40px; padding: 0 }
  .quiet { color: var(--brand); background: #f6e7de }
  small { display: block }
  strong { font-size: 20px }
  button:disabled { opacity: 0.45 }`;

function shopPage(language: Language): Response {
  const say = (name: keyof typeof WORDS) => WORDS[name][language];
  // Each row carries what the script needs: the bare price in `data-price`, a count in `output`
  // that starts at 0, and buttons whose values are the change to that count. In French, oil gives
  // `data-price="1200"`, while the formatted price is for reading.
  const goods = GOODS.map(
    ([{ [language]: name }, price]) => `<div class="row" data-price="${price}">
      <p>${name}<small><bdi>${money(price)} FCFA</bdi></small></p>
      <button class="quiet" value="-1" aria-label="${say('remove')} ${name}">−</button>
      <output aria-label="${name}">0</output>
      <button value="1" aria-label="${say('add')} ${name}">+</button></div>`,
  );
  const page = partnerPage(
    { name: SANDBOX_PROGRAM.name, colour: '#a8430f' },
    language,
    `<style>${STYLE}</style>
    <h1 data-hello="${say('hello')}">${say('welcome')}</h1>
    <button id="login">${say('login')}</button>
    <p id="failed" role="alert" hidden>${say('failed')}</p>
    <section>${goods.join('')}</section>
    <section>
      <div class="row"><h2>${say('basket')}</h2><strong><bdi id="total"></bdi></strong></div>
      <button id="pay">${say('pay')}</button>
      <p id="paid" role="status" hidden>${say('paid')}</p>
      <button id="again" hidden>${say('again')}</button>
    </section>
    <button id="terms" class="quiet">${say('terms')}</button>
    <script src="/penpal.js"></script><script type="module" src="/shop.js"></script>`,
  );
  // Unlike a partner's web page, a program is made to be framed.
  page.headers.delete('x-frame-options');
  // Styles may be inline but scripts may not, which is why both scripts are loaded from paths on
  // this site. The request to `/order` is also allowed because it goes to the same origin.
  page.headers.set('content-security-policy', "default-src 'self'; style-src 'unsafe-inline'");
  return page;
}

/**
 * Maps the public paths to files, so a request can't name a file itself. Penpal's browser build is
 * looked for beside the package's resolved entry point, and an upgrade that moves it would break
 * `/penpal.js`.
 */
const SCRIPTS = new Map<string, string | URL>([
  ['/penpal.js', join(dirname(createRequire(import.meta.url).resolve('penpal')), 'penpal.min.js')],
  ['/shop.js', new URL('./shop-script.js', import.meta.url)],
]);

site(SANDBOX_PROGRAM.site, async (request) => {
  const { pathname, searchParams } = new URL(request.url);
  if (pathname === '/') return shopPage(languageOf(request));
  // An id that isn't in the set, whether unknown or not yet paid, gives `isPaid: false`.
  if (pathname === '/order') return Response.json({ isPaid: paidOrders.has(searchParams.get('id') ?? '') });
  const script = SCRIPTS.get(pathname);
  if (!script) return new Response(null, { status: 404 });
  // Read again for each request, so an edited script is served without a restart. Browsers refuse
  // a module script that lacks a JavaScript content type.
  return new Response(await readFile(script, 'utf8'), { headers: { 'content-type': 'text/javascript' } });
});
