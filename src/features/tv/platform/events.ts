import { report, track } from '@/core/analytics';
import type { AppException } from '@/core/failures';
import type { Asset } from '../catalogue/asset';
import { textOf } from './client';

let sessionId: string | undefined;

/** Names the login in events. It is drawn at random, so that it tells nothing of the token. */
export function beginEventSession(): string {
  sessionId = crypto.randomUUID();
  return sessionId;
}

export function endEventSession(): void {
  sessionId = undefined;
}

/** "2025-03-05T20:45:00.000", by the phone's own clock. */
export const localTimestamp = (time = new Date()) =>
  new Date(time.getTime() - time.getTimezoneOffset() * 60_000).toISOString().slice(0, -1);

/** The app's analytics add who the customer is, and respect their refusal. */
export function trackTv(name: string, properties: Record<string, unknown>): void {
  track(name, { ...properties, timestamp: localTimestamp(), plugin_session_id: sessionId });
}

export const RECOMMENDED_LIST = 'vod_screen_recommended_section';

const namesOf = ({ categories }: Asset, kind: string) =>
  categories.flatMap(({ TypeCodename, Name }) => (TypeCodename === kind && Name ? Name : []));

export const getContentProperties = (asset: Asset) => ({
  content_id: asset.id,
  title: asset.title,
  provider: namesOf(asset, 'brands')[0] ?? '',
  genre: asset.genres.join(', '),
  category: namesOf(asset, 'subcategory').join(', '),
  language: 'FR',
});

export const getPropertiesForContentItemViewed = (asset: Asset, sourceListCodename?: string) => ({
  ...getContentProperties(asset),
  related_assets_list_name: sourceListCodename === RECOMMENDED_LIST ? 'Yes' : 'No',
});

export const trackViewed = (asset: Asset, sourceListCodename?: string) =>
  trackTv('Content Item Viewed', getPropertiesForContentItemViewed(asset, sourceListCodename));

/** For `orTee`: reports a failure under the name of the place where it happened. */
export const reportAs = (place: string) => (failure: AppException) =>
  report('crash', place, { project: 'tv', error: textOf(failure) });

export const reportProgress = (message: string) => report('trace', message, { project: 'tv' });
