/*
 * Registers the endpoints that serve the app as a whole: its settings, a key for its cache and the
 * targets of deep links. Legal texts and links are kept in tables with all their languages, and
 * each request translates what it returns. The settings also take in the contacts that
 * `customerServices` builds for the same call.
 */
import type * as z from 'zod/mini';
import type { DeeplinkEntity } from '@/api/deeplinks';
import { openEndpoint, publicEndpoint, refuse, type Said } from '../kit/kit';
import { sitePage } from '../kit/sites';
import { topUpPage } from '../samples/line-pages';
import { historyPage, page } from '../samples/sample';
import { customerServices } from './customer-services';

/**
 * The keys become field names of the `/global-settings` answer, so renaming one changes what the
 * app receives.
 */
const LEGAL: Record<'engagement' | 'legalInfo' | 'thirdParty', Said> = {
  engagement: {
    fr: '<p>Vos données restent les vôtres. Nous les utilisons pour vous servir, jamais pour les vendre.</p>',
    en: '<p>Your data stays yours. We use it to serve you, never to sell it.</p>',
    ar: '<p>بياناتك تبقى ملكك. نستخدمها لخدمتك ولا نبيعها أبدًا.</p>',
  },
  legalInfo: {
    fr: '<p>Tavik est un service de Brivon, opérateur de télécommunications et de monnaie électronique.</p>',
    en: '<p>Tavik is a service of Brivon, an operator of telecommunications and electronic money.</p>',
    ar: '<p>تطبيق Tavik خدمة من Brivon، مشغل الاتصالات والنقود الإلكترونية.</p>',
  },
  thirdParty: {
    fr: '<p>L’application contient des logiciels libres, sous leurs licences respectives.</p>',
    en: '<p>The app contains free software, each under its own licence.</p>',
    ar: '<p>يحتوي التطبيق على برمجيات حرة، لكل منها ترخيصها.</p>',
  },
};

// The legal texts are spread in last, as fields of their own beside the others; a key in `LEGAL`
// that equals an earlier field would replace it.
publicEndpoint('/global-settings', (call) => {
  const { say, language } = call;
  return {
    isDedudActivated: true,
    isBrivonMoneyActivated: true,
    deepLink: sitePage(call, 'get', `/?lang=${language}`),
    config: { refresh_my_qr_code_bm: '30' },
    referenceAction: { MONEY_TRANSFER: 3, PAY_MERCHANT: 3, TOP_UP: 5, BUY_PASS: 5 },
    appVesion: { version: '1', releaseNote: '', showMaintenanceScreen: 'false' },
    forceUpdate: 'false',
    faqUrl: sitePage(call, 'help', `/?lang=${language}`),
    customerService: customerServices(call),
    ...Object.fromEntries(Object.entries(LEGAL).map(([key, text]) => [key, say(text)])),
  };
});

/** A restarted sandbox may show other pages: apps then drop what they keep of the old ones. */
const contentChanged = Date.now();

// `currentServerDate` moves on with each request, while `timestamp` stays the same string for as
// long as the module is loaded.
openEndpoint('/cache/key', () => ({
  currentServerDate: new Date().toISOString(),
  timestamp: String(contentChanged),
}));

type Link = z.input<typeof DeeplinkEntity>;

/**
 * Leaves the title in all its languages; it becomes a plain string only when the link is asked
 * for.
 */
const link = (
  title: Said,
  tag: Link['tag'],
  destinationModel: NonNullable<Link['jsonData']>['destinationModel'],
) => ({
  title,
  tag,
  jsonData: { destinationModel },
});

/**
 * Destinations are made once, when the module loads, so they can't depend on who asks:
 * `historyPage` gets no wallet id here.
 */
const LINKS: Record<string, Omit<Link, 'title'> & { title: Said }> = {
  transactions: link(
    { fr: 'Mes opérations', en: 'My transactions', ar: 'عملياتي' },
    'BRIVON_MONEY',
    historyPage(),
  ),
  recharge: link({ fr: 'Recharger', en: 'Top up', ar: 'شحن الرصيد' }, 'MYLINE', topUpPage),
  offre: link(
    { fr: 'L’offre du mois', en: 'Offer of the month', ar: 'عرض الشهر' },
    'guest',
    page('BasicScreenPagePath', 'MONTHLY_OFFER'),
  ),
};

openEndpoint('/deeplinks/*', ({ rest, say }) => {
  // A plain index would also find inherited names: `/deeplinks/toString` would give a function
  // instead of ending in the 404 below.
  const found = Object.hasOwn(LINKS, rest) ? LINKS[rest] : undefined;
  if (!found) {
    const message: Said = {
      fr: 'Ce lien n’existe plus.',
      en: 'This link is no longer available.',
      ar: 'هذا الرابط لم يعد موجودًا.',
    };
    // The code after this relies on `refuse` not returning, as it reads `found.title`.
    refuse(404, 404, say(message));
  }
  // `title` must follow the spread, so that the translated text replaces the one with all
  // languages.
  return { id: rest, ...found, title: say(found.title) };
});
