import { removeOpenCopies } from '@/api/biometric-unlock';
import { appBloc } from '@/app-state/app-bloc';
import { log } from '@/core/log';
import { startCore } from '@/core/start-core';
import { watchLinks } from '@/navigation/links/links';
import { preloadPage } from '@/navigation/router/page-view';
import { introduceDevice } from '@/platform/device';
import { firstPage } from './first-page';

/** Readies all that the first page needs and answers with its path; with nothing where that can't be had now. */
export async function start(): Promise<string | undefined> {
  try {
    const core = await startCore();
    if (core.isErr()) throw core.error;
    await Promise.all([introduceDevice(), appBloc.appInitiated(), removeOpenCopies()]);
    watchLinks();
    const page = await firstPage();
    // Where it can't be had, the page itself offers another try.
    await preloadFirst(page).catch(() => {});
    return page;
  } catch (error) {
    log.debug('start', error);
  }
}

async function preloadFirst(page: string): Promise<void> {
  await preloadPage(page);
  if (page === '/DashboardPage') await preloadPage('/HomePage');
}
