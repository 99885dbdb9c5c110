import { onRemembered, session } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { followScreenHeight } from '@/design/foundation/screen-height';
import { applyTheme } from '@/design/foundation/theme';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { router } from '@/navigation/router/router';
import { onNotificationTapped } from '@/platform/tapped-notifications';
import { expectCodePage, expectHome } from './home-files';
import { renewPushSubscription } from './push';
import { watchPages } from './watch-pages';

/** What the whole app does when its state changes. Called once. */
export function watchApp(): void {
  appBloc.subscribe((state, previous) => {
    if (state.theme !== previous.theme) showTheme(state.theme);
    if (state.customer === previous.customer) return;
    // Another window has signed one customer out and the next one in while this one slept: it still shows the first.
    if (state.customer && previous.customer) return location.reload();
    expectHome(state.customer !== '');
    if (state.customer) return;
    messenger.clear();
    navigate('/Auth');
    renewPushSubscription();
  });
  onRemembered((changed) => {
    if (changed.includes('codeSentAt')) expectCodePage(session.codeSentAt > 0);
  });
  http.onSignedOut(() => messenger.showErrorSnackbar(S.error_session_ended));
  followScreenHeight();
  watchPages();
  onNotificationTapped(async (tapped) => {
    const { openNotified } = await import('@/navigation/links/notified-destination');
    openNotified(tapped);
  });
}

const BAR_COLOURS = { light: '#ffffff', dark: '#090909' };

function showTheme(theme: number): void {
  const choice = theme === 1 ? 'light' : theme === -1 ? 'dark' : undefined;
  // Before its first page the app has nothing to fade from.
  applyTheme(choice ?? 'device', { fades: router.isReady() });
  for (const bar of document.querySelectorAll<HTMLMetaElement>('meta[name="theme-color"]')) {
    bar.content = BAR_COLOURS[choice ?? (bar.media.includes('dark') ? 'dark' : 'light')];
  }
}
