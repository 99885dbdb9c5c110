import { randomUUID } from 'node:crypto';
import { control } from '../../kit/controls';
import { type Customer, publicEndpoint, refuse, type Said, slice } from '../../kit/kit';
import { findOrAddCustomer, sharedSlice } from '../../operator/customers';

/** What unlocks titles, by the reference of the marketplace's service that sells it. */
export const TV_PRODUCTS = {
  'tv-cinema': {
    id: 1,
    codename: 'cinema',
    name: { fr: 'Pass Cinéma', en: 'Cinema Pass', ar: 'باقة السينما' },
  },
  'tv-series': {
    id: 2,
    codename: 'series',
    name: { fr: 'Pass Séries', en: 'Series Pass', ar: 'باقة المسلسلات' },
  },
  'tv-sport': { id: 3, codename: 'sport', name: { fr: 'Pass Sport', en: 'Sport Pass', ar: 'باقة الرياضة' } },
} satisfies Record<string, { id: number; codename: string; name: Said }>;
export type TvProduct = keyof typeof TV_PRODUCTS;

export type Progress = { id: string; seconds: number; duration: number };

/** What the video platform knows of a customer. The title that was watched last comes first. */
export const viewing = slice((customer) => ({
  products: new Set<TvProduct>(),
  progress: (customer.firstName === 'Awa'
    ? [{ id: 'vod.4', seconds: 2100, duration: 5640 }]
    : []) as Progress[],
}));

/** What a subscription in the marketplace does. */
export function grantTvProduct(customer: Customer, product: TvProduct): void {
  viewing(customer).products.add(product);
}

export function noteProgress(customer: Customer, progress: Progress): void {
  const viewer = viewing(customer);
  viewer.progress = [progress, ...viewer.progress.filter(({ id }) => id !== progress.id)];
}

/** The operator's tokens, each good for one login, and the platform's own. */
export const tokens = sharedSlice(() => ({
  issued: new Map<string, Customer>(),
  logins: new Map<string, Customer>(),
}));

const SIGN_IN: Said = {
  fr: 'Connectez-vous pour regarder Tavik TV.',
  en: 'Sign in to watch Tavik TV.',
  ar: 'سجّل الدخول لمشاهدة Tavik TV.',
};

publicEndpoint('/tv-token', ({ customer, say }) => {
  if (!customer) refuse(403, 403, say(SIGN_IN));
  const token = randomUUID();
  tokens().issued.set(token, customer);
  return { access_token: token };
});

control('/sandbox/tv/grant', ({ msisdn, product }) =>
  grantTvProduct(findOrAddCustomer(String(msisdn)), product as TvProduct),
);
control('/sandbox/tv/progress', ({ msisdn, ...progress }) =>
  noteProgress(findOrAddCustomer(String(msisdn)), progress as Progress),
);
control('/sandbox/tv/logins', () => ({ numbers: [...tokens().logins.values()].map(({ msisdn }) => msisdn) }));
