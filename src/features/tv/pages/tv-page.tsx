import { useNavigation } from '@react-navigation/core';
import { useEffect, useState } from 'react';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { messenger } from '@/design/feedback/messenger';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { forgetPurchase, returnFromPurchase } from '../open';
import { deviceBootstrap } from '../platform/bootstrap';
import { Login } from '../platform/login';
import { trackVisit } from '../platform/visits';
import { tvTexts } from '../texts';
import { LoadingIndicator, PageFailed, TvScaffold } from '../views/frame';
import { HomeScreen } from './home-screen';
import { UpdateScreen } from './update-screen';

/** TV's first page. The customer is logged in at the video platform for as long as it is open. */
export default function TavikTvPage({ data, close }: PageProps<'/TavikTvPagePath'>) {
  const login = useOwnCubit(() => {
    const method = data.body?.authMethodCodename;
    return new Login(data.specificToken ?? '', typeof method === 'string' ? method : '', data.action?.path);
  });
  useCubitListener(login, ({ status }) => {
    if (status !== 'refused') return;
    messenger.showErrorSnackbar(tvTexts().loginRefused);
    close();
  });
  // Before the first frame, which would show the failure of an earlier opening.
  useState(() => deviceBootstrap.state.bootstrap ?? deviceBootstrap.load());
  useEffect(trackVisit, []);
  useEffect(forgetPurchase, []);
  const { isFocused } = useNavigation();
  // Where the way back from the payment has closed this page and its login, the title would be for sale again.
  useRefresh(Signal.tv, () => isFocused() && returnFromPurchase());

  const isAuthenticated = useCubit(login, ({ status }) => status === 'authenticated');
  const { bootstrap, failure, shouldShowUpdateScreen } = useCubit(deviceBootstrap, (state) => state);
  if (shouldShowUpdateScreen && bootstrap?.CheckVersion) {
    return <UpdateScreen verdict={bootstrap.CheckVersion} onLeave={close} />;
  }
  if (bootstrap && isAuthenticated) return <HomeScreen pages={bootstrap.PagesConfig} />;
  return (
    <TvScaffold>
      {failure ? (
        <PageFailed failure={failure} onRetry={() => deviceBootstrap.load()} />
      ) : (
        <LoadingIndicator />
      )}
    </TvScaffold>
  );
}
