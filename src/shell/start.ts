import { removeOpenCopies } from '@/api/biometric-unlock';
import { session } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { log } from '@/core/log';
import { startCore } from '@/core/start-core';
import { watchLinks } from '@/navigation/links/links';
import { pagesToStartWith } from '@/navigation/router/back-button';
import { preloadPage } from '@/navigation/router/page-view';
import type { PageToOpen } from '@/navigation/router/router';
import { introduceDevice } from '@/platform/device';
import { firstPages } from './first-page';
import { expectCodePage } from './home-files';

/** Readies all that the first pages need and answers with them; with nothing where that can't be had now. */
export async function start(): Promise<PageToOpen[] | undefined> {
  try {
    const core = await startCore();
    if (core.isErr()) throw core.error;
    await Promise.all([introduceDevice(), appBloc.appInitiated(), removeOpenCopies()]);
    watchLinks();
    const pages = (await firstPages()).slice(0, pagesToStartWith());
    // A browser that was ended at once has lost the last note.
    expectCodePage(session.codeSentAt > 0);
    // Where one can't be had, the page itself offers another try.
    await Promise.all(pages.map(({ page }) => preloadFirst(page))).catch(() => {});
    return pages;
  } catch (error) {
    log.debug('start', error);
  }
}

async function preloadFirst(page: string): Promise<void> {
  await preloadPage(page);
  if (page === '/DashboardPage') await preloadPage('/HomePage');
}
