import { session } from '@/api/session';

/** One of the operator's texts, as the last global settings had it; empty where they have none. */
export function globalText(key: 'deepLink' | 'engagement' | 'legalInfo' | 'thirdParty'): string {
  const value = session.globalSettings?.[key];
  return typeof value === 'string' ? value : '';
}
