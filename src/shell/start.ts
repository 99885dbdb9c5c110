import { removeOpenCopies } from '@/api/biometric-unlock';
import { session } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { startCore } from '@/core/start-core';
import { watchLinks } from '@/navigation/links/links';
import { pagesToStartWith } from '@/navigation/router/back-button';
import { preloadPage } from '@/navigation/router/page-view';
import type { PageToOpen } from '@/navigation/router/router';
import { introduceDevice } from '@/platform/device';
import { firstPages } from './first-page';
import { expectCodePage } from './home-files';

/** Readies all that the first pages need and answers with them. Throws where that can't be had now. */
export async function start(): Promise<PageToOpen[]> {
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
}

async function preloadFirst(page: string): Promise<void> {
  await preloadPage(page);
  if (page === '/DashboardPage') await preloadPage('/HomePage');
}
