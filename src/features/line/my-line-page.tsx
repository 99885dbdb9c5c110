import { hasLine } from '@/api/access';
import { messageOf } from '@/api/error-messages';
import { isGuest } from '@/app-state/access';
import { useSession } from '@/app-state/use-session';
import { clearResponseCache } from '@/core/response-cache';
import { useCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { ServerPage, usePageController } from '@/engine/server-page';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { Signal } from '@/navigation/signals';
import { useAskToSignOut } from '@/templates/ask-to-sign-out';
import { EmptyGuestMode } from '@/templates/empty-guest-mode';

const goHome = () => changeTabIndex(0);

/** The dashboard's tab for the customer's line. */
export default function MyLinePage() {
  return useSession(isGuest) ? <NoLine /> : <CheckedLine />;
}

function CheckedLine() {
  const { value, failure, retry } = useLoaded(hasLine);
  const askToSignOut = useAskToSignOut(useSession(({ user, msisdn }) => user?.userName ?? msisdn));
  if (failure) {
    return (
      <FailedPage
        failure={failure}
        buttonAction={retry}
        buttonSecondaryTitle={S.label_back_to_home}
        buttonSecondaryAction={goHome}
      />
    );
  }
  if (value === undefined) return <DefaultLoading />;
  return value ? <Line /> : <NoLine title={S.title_guest_mode_my_line} onPressed={askToSignOut} />;
}

const NoLine = (signIn: { title?: string; onPressed?: () => void }) => (
  <EmptyGuestMode
    message={S.subTitle_guest_mode_my_line}
    illustration="org_illustration_guestmode_myline.svg"
    {...signIn}
  />
);

const PARAMS = { screenName: 'MY_LINE' };

function Line() {
  const controller = usePageController({ params: PARAMS });
  useRefresh(Signal.lineChanged, () => controller.reload());
  useRefresh(Signal.lineScreen, () => controller.reload({ refresh: true }));
  // When another line can't be had, the one before stays.
  useRefresh(Signal.line, async ({ body }) => {
    // Something has changed on the line that shows.
    if (!body) return controller.reload();
    await clearResponseCache();
    const changed = controller.change({ ...PARAMS, ...body }).then((failure) => ({ failure }));
    const ended = await messenger.cover(changed, 'callsOff');
    if (!ended) controller.callOffChange();
    else if (ended.failure) messenger.showSnackbar({ message: messageOf(ended.failure) });
  });
  const line = useCubit(controller, ({ shown }) => JSON.stringify(shown));
  return (
    <ServerPage
      // What the blocks have asked for is one line's own.
      key={line}
      controller={controller}
      title={S.label_my_line_navigation_bottom}
      hideAppBar
      onPull={{ signal: Signal.lineChanged }}
      secondButton={{ title: S.label_back_to_home, action: goHome }}
    />
  );
}
