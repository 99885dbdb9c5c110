import { getCacheLastUpdate } from '@/api/global-settings';
import { getAllTemplate } from '@/api/pages';
import { remember, session } from '@/api/session';
import { clearResponseCache } from '@/core/response-cache';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

/**
 * The dashboard shows at once what this device has kept. This brings that up to date behind it, and draws the home
 * page again where the operator has changed more than its data.
 */
export async function renewPages(): Promise<void> {
  const changed = (await getCacheLastUpdate()).unwrapOr(0);
  const known = session.timestampUpdateCache;
  const isOutdated = known > 0 && known < changed;
  if (isOutdated) await clearResponseCache();
  const templates = await getAllTemplate();
  if (templates.isErr() || changed <= known) return;
  await remember({ timestampUpdateCache: changed });
  if (isOutdated) refreshPage(Signal.home);
}
