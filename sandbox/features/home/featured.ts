/*
 * Promotes new services on the home page and plays the partner cinema that one of them leads to.
 * The cinema tile asks /partners/cinema for a token; that endpoint creates a key, notes the
 * customer it was given to and answers with a link to the site. The site finds the customer again
 * by that key, in the same map, so a page that greets by name needs the endpoint to have run
 * first.
 */
import { randomUUID } from 'node:crypto';
import type * as z from 'zod/mini';
import type { ExternalSpecificTokenEntity } from '@/entities/external-token';
import type { OrgHorizBannerActionsEntity } from '@/organisms/media/banner-actions/record';
import { type Block, type Customer, endpoint, type Said } from '../../kit/kit';
import { site, sitePage } from '../../kit/sites';
import { forCustomers } from '../../operator/customer-blocks';
import { sharedSlice } from '../../operator/customers';
import { accessOf } from '../../operator/wallet-access';
import { icon, photo } from '../../samples/sample';
import { aliasService } from '../alias/alias';
import { programTile } from '../mini-programs/program';
import { languageOf, partnerPage } from '../web-pages/partner-page';

const CINEMA = { name: 'Ciné Plateau', colour: '#5b2a86' };

const BANNERS: [Said, 'phone' | 'market'][] = [
  [{ fr: 'Un alias suffit', en: 'An alias is all it takes', ar: 'يكفي اسم مستعار' }, 'phone'],
  [{ fr: 'Sans frais avec Pi', en: 'No fees with Pi', ar: 'بلا رسوم مع Pi' }, 'market'],
];

export const featured: Block = {
  organismName: 'org_horiz_banner_actions',
  sectionTitle: { fr: 'Nouveaux services', en: 'New services', ar: 'خدمات جديدة' },
  data: forCustomers((call): z.input<typeof OrgHorizBannerActionsEntity> => {
    const { customer, say } = call;
    // The banners and the Pi tile share this destination. The spread makes a copy, so aliasService
    // keeps its own fields while this customer's access mode goes into the copy.
    const destinationModel = { ...aliasService, access_mode: accessOf(customer) };
    // Leaves out the button, because the tiles differ there: Pi opens a destination, whereas the
    // cinema first has a token made.
    const tile = (text: string, picture: string) => ({
      label: { text },
      thumbnail: icon(`atom_specialicon_${picture}.svg`),
    });
    return {
      banners: BANNERS.map(([label, scene]) => ({
        label: { text: say(label) },
        thumbnail: photo(scene, say(label)),
        mol_button: { destinationModel },
      })),
      actions: [
        {
          ...tile(say({ fr: 'Service Pi', en: 'Pi service', ar: 'خدمة Pi' }), 'userbadge'),
          mol_button: { destinationModel },
        },
        {
          ...tile(CINEMA.name, 'promo'),
          mol_button: { generateSpecificToken: 'true', action: { path: '/partners/cinema' } },
        },
        programTile(call),
      ],
    };
  }),
};

/** Whom each token was given to. */
const tokens = sharedSlice(() => new Map<string, Customer>());

endpoint('/partners/cinema', (call): z.input<typeof ExternalSpecificTokenEntity> => {
  // Each call makes a new key, so asking twice leaves two entries that both lead to the same
  // customer.
  const key = randomUUID();
  tokens().set(key, call.customer);
  // The key and the language travel in the link's query string, because the site gets nothing else
  // from this call.
  return { key, expiresIn: 300, accessLink: sitePage(call, 'cinema', `/?key=${key}&lang=${call.language}`) };
});

const HELLO: Said = { fr: 'Bienvenue', en: 'Welcome', ar: 'مرحبًا' };
const OFFER: Said = {
  fr: 'Chaque mardi, la deuxième place est offerte aux clients Brivon.',
  en: 'Every Tuesday, Brivon customers get a second seat free.',
  ar: 'كل ثلاثاء، المقعد الثاني مجاني لعملاء Brivon.',
};
const TONIGHT: Said = { fr: 'Ce soir', en: 'Tonight', ar: 'الليلة' };
/**
 * Titles and kinds are looked up by language, while the times are one string that serves all
 * three.
 */
const FILMS: [title: Said, kind: Said, times: string][] = [
  [
    { fr: 'Le dernier taxi', en: 'The Last Taxi', ar: 'سيارة الأجرة الأخيرة' },
    { fr: 'Comédie', en: 'Comedy', ar: 'كوميديا' },
    '18:00 · 20:30',
  ],
  [
    { fr: 'Saison des pluies', en: 'Rainy Season', ar: 'موسم الأمطار' },
    { fr: 'Drame', en: 'Drama', ar: 'دراما' },
    '19:15 · 21:45',
  ],
  [
    { fr: 'Kofi et le baobab', en: 'Kofi and the Baobab', ar: 'كوفي وشجرة الباوباب' },
    { fr: 'Animation', en: 'Animation', ar: 'رسوم متحركة' },
    '17:00',
  ],
];
const INVALID: Said = {
  fr: 'Ce lien n’est pas valable.',
  en: 'This link isn’t valid.',
  ar: 'هذا الرابط غير صالح.',
};

site('cinema', (request) => {
  const language = languageOf(request);
  // A key that was never stored gives undefined, which the next line turns into the 401 page. Past
  // that line the customer is known.
  const customer = tokens().get(new URL(request.url).searchParams.get('key') ?? '');
  if (!customer) return partnerPage(CINEMA, language, `<section><p>${INVALID[language]}</p></section>`, 401);
  const offer = `<section><p>${OFFER[language]}</p></section>`;
  const films = FILMS.map(
    ([title, kind, times]) =>
      `<section><h3>${title[language]}</h3><p class="row"><small>${kind[language]}</small>${times}</p></section>`,
  );
  // The join matters: an array put straight into a template string would show commas between the
  // films.
  const programme = `<h2>${TONIGHT[language]}</h2>${films.join('')}`;
  return partnerPage(
    CINEMA,
    language,
    `<h1>${HELLO[language]} ${customer.firstName}</h1>${offer}${programme}`,
  );
});
