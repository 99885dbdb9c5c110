import { useEffect, useState } from 'react';
import { appBloc } from '@/app-state/app-bloc';
import { startCore } from '@/core/start-core';
import { useCubit } from '@/core/use-cubit';
import { FrameProvider } from '@/design/frame-context';
import { MessengerHost } from '@/design/messenger-host';
import { useLanguage } from '@/l10n/texts';
import { Router } from '@/navigation/router-view';
import { introduceDevice } from '@/platform/device';
import { firstPage } from './first-page';
import { keepOnPhone } from './update';

async function start(): Promise<string> {
  await startCore();
  await Promise.all([introduceDevice(), appBloc.appInitiated()]);
  return firstPage();
}

export function App() {
  const [first, setFirst] = useState<string>();
  useLanguage();
  useEffect(() => {
    void start().then(setFirst);
    void keepOnPhone();
  }, []);
  const notificationCount = useCubit(appBloc, (state) => state.counterNotification);
  if (!first) return null;
  return (
    <FrameProvider notificationCount={notificationCount}>
      <Router first={first} />
      <MessengerHost />
    </FrameProvider>
  );
}
