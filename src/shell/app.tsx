import { useEffect } from 'react';
import { getAllTemplate } from '@/api/pages';
import { appBloc } from '@/app-state/app-bloc';
import { useSession } from '@/app-state/use-session';
import { useCubit } from '@/core/use-cubit';
import { MessengerHost } from '@/design/feedback/messenger-host';
import { FrameProvider } from '@/design/page/frame-context';
import { useLanguage } from '@/l10n/texts';
import { useReturn } from '@/navigation/refresh';
import type { PageToOpen } from '@/navigation/router/router';
import { Router } from '@/navigation/router/router-view';
import { whenIdle } from '@/platform/when-idle';

const ASK_AGAIN = 15_000;

const goOn = () =>
  void import('./after-first-page').then(
    (rest) => rest.goOn(),
    () => setTimeout(goOn, ASK_AGAIN),
  );

/** All pages, and what shows over them. */
export function App({ first }: { first: PageToOpen[] }) {
  useLanguage();
  const notificationCount = useCubit(appBloc, (state) => state.counterNotification);
  const userAvatar = useSession(({ user }) => user?.avatar);
  const token = useSession((session) => session.token);
  // Here alone, however a session has begun: nobody is identified twice.
  useEffect(() => {
    if (token) void appBloc.getUserInfo();
  }, [token]);
  // Whatever page is open, an agent may be waiting for the customer's word.
  useReturn({ renew: () => appBloc.countNotifications(), isBehind: true });
  useEffect(() => {
    // Whoever reads the welcome page now soon opens one that the server describes.
    void getAllTemplate({ fromLocal: true });
    return whenIdle(goOn);
  }, []);
  return (
    <FrameProvider
      notificationCount={notificationCount}
      onNotificationsSeen={() => appBloc.clearBadge()}
      userAvatar={userAvatar}
    >
      <Router first={first} />
      <MessengerHost />
    </FrameProvider>
  );
}
