import { BaseNavigationContainer } from '@react-navigation/core';
import { useEffect, useSyncExternalStore } from 'react';
import { log } from '@/core/log';
import { messenger } from '@/design/feedback/messenger';
import { FrameProvider } from '@/design/page/frame-context';
import { navigateByName } from '../navigate';
import { onRoutesRegistered, registeredRoutes } from '../routes';
import { heldLayers, holdBackButton, watchBackButton } from './back-button';
import { PageStack } from './page-stack';
import styles from './page-stack.module.css';
import { PagesContext } from './page-view';
import { backSteps, goBack, type PageToOpen, router, stackOf } from './router';

/** The whole app's pages. `first` are those that it starts with, the last one on top. */
export function Router({ first }: { first: PageToOpen[] }) {
  const pages = useSyncExternalStore(onRoutesRegistered, registeredRoutes);
  useEffect(followBackButton, []);
  return (
    <BaseNavigationContainer
      ref={router}
      initialState={stackOf(first)}
      onUnhandledAction={({ payload }) => log.error('navigate', `No page stands at ${pageIn(payload)}`)}
    >
      <FrameProvider onBack={goBack} onOpen={navigateByName}>
        <PagesContext value={pages}>
          <div className={styles.app}>
            <PageStack />
          </div>
        </PagesContext>
      </FrameProvider>
    </BaseNavigationContainer>
  );
}

const pageIn = (payload: object | undefined) => (payload && 'name' in payload ? payload.name : 'all');

/** One entry of the browser's history for each step that Back can go. */
function followBackButton(): () => void {
  messenger.holdBackButton = holdBackButton;
  const held: (() => void)[] = [];
  const hold = (place?: number) => {
    const steps = backSteps();
    while (held.length < steps) held.push(holdBackButton(onPressed, place));
    while (held.length > steps) held.pop()?.();
  };
  const onPressed = () => {
    // A page that asks before it closes stays below its question.
    const place = heldLayers();
    held.pop();
    goBack();
    hold(place);
  };
  hold();
  const stops = [watchBackButton(), router.addListener('state', () => hold())];
  return () => {
    for (const stop of stops) stop();
    while (held.length) held.pop()?.();
  };
}
