import { TabActions, TabRouter, useNavigationBuilder } from '@react-navigation/core';
import { type ReactNode, useState, useSyncExternalStore } from 'react';
import { onRoutesRegistered, registeredRoutes } from '../routes';
import { screensOf } from './page-stack';
import { PagesContext } from './page-view';
import styles from './tab-pages.module.css';

type Tabs = { index: number; select: (index: number) => void };

type Props = {
  /** The tabs' pages, as they are registered. Back leads from the others to the first one. */
  pages: readonly string[];
  /** Draws the bar and, in it, the page of the tab. */
  children: (page: ReactNode, tabs: Tabs) => ReactNode;
};

/** Pages beside each other. Each is made when it is first looked at, and then stays as it was left. */
export function TabPages({ pages, children }: Props) {
  const routes = useSyncExternalStore(onRoutesRegistered, registeredRoutes);
  const [screens] = useState(() => screensOf(pages));
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, { children: screens });
  const [seen, setSeen] = useState([state.index]);
  if (!seen.includes(state.index)) setSeen([...seen, state.index]);

  const select = (index: number) => {
    const page = pages[index];
    if (page && index !== state.index) navigation.dispatch(TabActions.jumpTo(page));
  };
  const shown = state.routes.map(({ key }, index) => {
    const hidden = index !== state.index;
    return (
      seen.includes(index) && (
        <div key={key} className={styles.tab} inert={hidden} data-hidden={hidden || undefined}>
          {descriptors[key]?.render()}
        </div>
      )
    );
  });
  const page = (
    <PagesContext value={routes}>
      <div className={styles.tabs}>{shown}</div>
    </PagesContext>
  );
  return render(children(page, { index: state.index, select }));
}
