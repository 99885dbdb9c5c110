import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/core';
import {
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { FrameProvider } from '@/design/page/frame-context';
import type { BottomSheetHeight } from '@/entities/destination';
import { PageLayer } from './page-layer';
import styles from './page-stack.module.css';
import { PagesContext, PageView } from './page-view';
import { sheetHeightOf } from './router';

const { Screen } = createNavigatorFactory(() => null)();

export const screensOf = (names: readonly string[]): ReactElement[] =>
  names.map((name) => <Screen key={name} name={name} component={PageView} />);

const HiddenContext = createContext(false);

/** Whether another page fills the screen in place of this one. Under a sheet or a dialog it is still seen. */
export const useIsHidden = () => use(HiddenContext);

type Drawn = { key: string; name: string; height?: BottomSheetHeight; page: ReactNode };

/** Pages on top of each other. Those below the top stay as they are, out of sight and out of reach. */
export function PageStack() {
  const pages = use(PagesContext);
  const isHidden = useIsHidden();
  const children = useMemo(() => screensOf(Object.keys(pages)), [pages]);
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, { children });
  const drawn = state.routes.map((route): Drawn => {
    const { key, name } = route;
    return { key, name, height: sheetHeightOf(route), page: descriptors[key]?.render() };
  });
  const { leaving, entering, forget } = useShownPages(drawn);

  const layers = leaving ? [...drawn, leaving] : drawn;
  const firstVisible = drawn.findLastIndex(({ name }) => !pages[name]?.as);
  return render(
    <div className={styles.stack}>
      {layers.map(({ key, name, height, page }, index) => (
        <PageLayer
          key={key}
          page={key}
          route={pages[name]}
          askedHeight={height}
          place={index}
          covered={index < drawn.length - 1}
          hidden={index < firstVisible}
          entering={key === entering}
          leaving={index === drawn.length}
          onLeft={forget}
        >
          <HiddenContext value={isHidden || index < firstVisible}>
            <FrameProvider {...(index > 0 && { canPop: true })} {...(pages[name]?.as && { isSheet: true })}>
              {page}
            </FrameProvider>
          </HiddenContext>
        </PageLayer>
      ))}
    </div>,
  );
}

/** The page that has just been closed stays drawn until it has moved out. */
function useShownPages(drawn: Drawn[]) {
  const before = useRef(drawn);
  useLayoutEffect(() => {
    before.current = drawn;
  });
  const keys = drawn.map(({ key }) => key).join(' ');
  const [shown, setShown] = useState<{ keys: string; leaving?: Drawn; entering?: string }>({ keys });

  if (shown.keys !== keys) {
    const top = before.current.at(-1);
    const newTop = drawn.at(-1)?.key;
    const isClosed = top && !drawn.some(({ key }) => key === top.key);
    setShown({
      keys,
      leaving: isClosed ? top : shown.leaving,
      entering: isClosed || newTop === top?.key ? shown.entering : newTop,
    });
  }
  return { ...shown, forget: () => setShown((current) => ({ ...current, leaving: undefined })) };
}

/** Where the page of a flow shows the flow's own pages. */
export const InnerPages = () => <PageStack />;
