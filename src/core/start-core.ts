import { startAnalytics } from './analytics';
import type { Outcome } from './failures';
import { localStore } from './local-store';
import { removeStaleResponses } from './response-cache';
import { loadSettings } from './settings';

/** Comes before everything else. Where it fails there is no app yet: say so, and call it again when asked to. */
export async function startCore(): Promise<Outcome<void>> {
  startAnalytics();
  const [configured, stored] = await Promise.all([loadSettings(), localStore.load()]);
  if (configured.isOk()) removeStaleResponses();
  return configured.andThen(() => stored);
}
