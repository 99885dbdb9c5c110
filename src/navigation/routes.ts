import type { ReactNode } from 'react';
import type { AccessTo } from '@/entities/destination';

/**
 * Every path of the app, each as a `Route`. The `routes.ts` that registers a path declares it here:
 * `declare module '@/navigation/routes' { interface Routes { '/BillPage': Route<Bill> } }`.
 * @public
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Routes {}

/** What a path is opened with, and what its page tells whoever opened it. */
export type Route<Data = undefined, Result = never> = { data: Data; result: Result };

export type Path = keyof Routes;
export type DataOf<P extends Path> = Routes[P]['data'];
export type OnResult<P extends Path> = (result: Routes[P]['result']) => void;

/** What the page at a path receives. */
export type PageProps<P extends Path> = {
  data: DataOf<P>;
  /** Tells whoever opened the page; the page stays open. */
  onResult: (result: Routes[P]['result']) => void;
  /** Closes this page and no other, whatever has happened since. False when it had gone already. */
  close: () => boolean;
};

/** A page with its data. `inner` is the page that a flow begins with, where that isn't the flow's first. */
export type Target = {
  [P in Path]: { page: P; inner?: Target; onResult?: OnResult<P> } & (undefined extends DataOf<P>
    ? { data?: DataOf<P> }
    : { data: DataOf<P> });
}[Path];

/**
 * Makes a path's data of whatever came with its name; nothing where that won't do. `accepts.ts` has them by what the page
 * asks of whoever opens it.
 */
export type Accepts<Data> = ((given: unknown) => { data: Data } | undefined) & {
  /** Of whoever follows a link, or taps a button of the app's own. The server's destinations bring rules of their own. */
  need: AccessTo | undefined;
};

/** `preload` readies what the page draws first, where there is time for that before it is opened. */
export type PageCode<Props> = () => Promise<{
  default: (props: Props) => ReactNode;
  preload?: () => Promise<void>;
}>;

/** Of a file with several pages, the one of this name: `const pages = pagesOf(() => import('./pages'))`, `pages('About')`. */
export const pagesOf =
  <Code>(load: () => Promise<Code>) =>
  <Name extends keyof Code>(name: Name) =>
  async () => ({ default: (await load())[name] });

type RecordOf<Data, Result, Inner> = {
  /** Loads when it is first opened. A path that only leads elsewhere has none. */
  page?: PageCode<{ data: Data; onResult: (result: Result) => void; close: () => boolean }>;
  /** Without it the page fills the screen. */
  as?: 'sheet' | 'dialog';
  /**
   * For a sheet that is as tall as its destination says: its height, on a screen of 800, when that says nothing.
   * Other sheets are as tall as what they show.
   */
  height?: number;
  /** Lets the server and links open the path. Without it only the app's own code can. */
  accepts?: Accepts<Data>;
  /** What is opened, or done, in place of simply opening the page with the data. */
  open?: (data: Data, onResult?: (result: Result) => void) => Target | undefined;
  /** It asks for the server's texts itself, not through `usePage`: for another language it is drawn anew. */
  ownData?: true;
  /** What the screen event is named after, where that isn't the path with "Route" in place of "Path". */
  name?: string;
  /** The pages of a flow: the route's own page shows them with `<FlowShell>`, the first one first. */
  pages?: Inner;
  /** Pages registered elsewhere that open inside this flow while it is on top. */
  hosts?: readonly Path[];
};

type Records = { [P in Path]?: RecordOf<DataOf<P>, Routes[P]['result'], Records> };

/** A record as the router sees it: which path takes which data is settled before anything gets here. */
export interface PageRoute extends RecordOf<unknown, unknown, PageRoutes> {}
export type PageRoutes = Readonly<Record<string, PageRoute>>;
export type AnyPageProps = { data: unknown; onResult: (result: unknown) => void; close: () => boolean };

const records = new Map<string, PageRoute>();
let outermost: PageRoutes = {};
const listeners = new Set<() => void>();

/** A feature's `routes.ts` calls it with one record for each of its paths. */
export function registerRoutes(routes: Records): void {
  const added = Object.entries(routes as PageRoutes);
  added.forEach(keep);
  outermost = { ...outermost, ...Object.fromEntries(added.filter(([, { page }]) => page)) };
  for (const listener of listeners) listener();
}

function keep([path, record]: [string, PageRoute]): void {
  records.set(path, record);
  Object.entries(record.pages ?? {}).forEach(keep);
}

/** The record of any path, also of one inside a flow. */
export const routeAt = (path: string): PageRoute | undefined => records.get(path);

/** The pages that need no flow around them. */
export const registeredRoutes = (): PageRoutes => outermost;

/** The pages that open inside this one. */
export function pagesInside({ pages, hosts = [] }: PageRoute): PageRoutes {
  const inside = { ...pages };
  for (const path of hosts) {
    const hosted = routeAt(path);
    if (hosted) inside[path] = hosted;
  }
  return inside;
}

export function onRoutesRegistered(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
