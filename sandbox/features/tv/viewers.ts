import { randomUUID } from 'node:crypto';
import { control } from '../../kit/controls';
import { type Customer, publicEndpoint, refuse, type Said, slice } from '../../kit/kit';
import { sharedSlice } from '../../operator/customers';

type Progress = { id: string; seconds: number; duration: number };

/** What the video platform knows of a customer. The title that was watched last comes first. */
export const viewing = slice((customer) => ({
  progress: (customer.firstName === 'Awa'
    ? [{ id: 'vod.4', seconds: 2100, duration: 5640 }]
    : []) as Progress[],
}));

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

control('/sandbox/tv/logins', () => ({ numbers: [...tokens().logins.values()].map(({ msisdn }) => msisdn) }));

/** All logins run out. */
control('/sandbox/tv/end-logins', () => void tokens().logins.clear());
