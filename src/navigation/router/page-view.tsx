import type { RouteProp } from '@react-navigation/core';
import {
  Component,
  createContext,
  type ReactNode,
  use,
  useDeferredValue,
  useEffect,
  useMemo,
  useState,
} from 'react';
import { hasNotArrived } from '@/core/late-files';
import { log } from '@/core/log';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { useLanguage } from '@/l10n/texts';
import { updateNow } from '@/platform/update-now';
import { type AnyPageProps, type PageRoute, type PageRoutes, pagesInside, routeAt } from '../routes';
import { PageFailure } from './page-failure';
import styles from './page-view.module.css';
import { closePage, openingOf } from './router';

/** The pages that can be opened at this place. */
export const PagesContext = createContext<PageRoutes>({});

/** One page of a stack. What fails in it stays in it. */
export function PageView({ route }: { route: RouteProp<Record<string, object | undefined>> }) {
  const { key, name, params } = route;
  // The router draws a page again only for its own reasons.
  const language = useLanguage();
  const pageRoute = use(PagesContext)[name];
  const props = useMemo((): AnyPageProps => {
    const { data, onResult = () => {} } = openingOf(params);
    return { data, onResult, close: () => closePage(key) };
  }, [key, params]);
  const inside = useMemo(() => pagesInside(pageRoute ?? {}), [pageRoute]);

  if (!pageRoute) return null;
  return (
    <PagesContext value={inside}>
      <PageBoundary>
        <LazyPage key={pageRoute.ownData && language} route={pageRoute} props={props} />
      </PageBoundary>
    </PagesContext>
  );
}

type Page = (props: AnyPageProps) => ReactNode;

const loaded = new WeakMap<PageRoute, Page>();

async function load(route: PageRoute) {
  if (!route.page) throw new Error('This path has no page of its own');
  const code = await route.page();
  loaded.set(route, code.default);
  return code;
}

/** Has the page's code ready, so that it shows as soon as it is opened. */
export async function preloadPage(path: string): Promise<void> {
  const route = routeAt(path);
  if (route?.page) await (await load(route)).preload?.();
}

export function LazyPage({ route, props }: { route: PageRoute; props: AnyPageProps }) {
  const [answer, setAnswer] = useState<{ Page?: Page; failure?: unknown }>({ Page: loaded.get(route) });
  // Asking for a page's many files takes long enough to hold up the frame that answers the tap.
  const mayLoad = useDeferredValue(true, Boolean(answer.Page));

  useEffect(() => {
    if (answer.Page || answer.failure || !mayLoad) return;
    load(route).then(
      (code) => setAnswer({ Page: code.default }),
      (failure) => setAnswer({ failure }),
    );
  }, [route, mayLoad, answer]);

  if (hasNotArrived(answer.failure)) return <PageFailure onTryAgain={() => setAnswer({})} />;
  if (answer.failure) throw answer.failure;
  if (answer.Page) return <answer.Page {...props} />;
  if (!mayLoad) return null;
  return (
    <div className={styles.loading}>
      <DefaultLoading />
    </div>
  );
}

class PageBoundary extends Component<{ children: ReactNode }, { failure?: unknown }> {
  override state: { failure?: unknown } = {};
  #hasTriedAgain = false;

  /** The second time the newest version starts: the server may no longer have this one's code for the page. */
  #tryAgain = () => {
    if (this.#hasTriedAgain && navigator.onLine) void updateNow();
    this.#hasTriedAgain = true;
    this.setState({ failure: undefined });
  };

  static getDerivedStateFromError = (failure: unknown) => ({ failure });

  override componentDidCatch(failure: unknown) {
    log.error('page', failure);
  }

  override render() {
    if (!this.state.failure) return this.props.children;
    return <PageFailure onTryAgain={this.#tryAgain} />;
  }
}
