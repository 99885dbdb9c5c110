type Layer = { close: () => unknown };

/** What Back closes, the newest last. The browser's history has one entry for each, above the app's first. */
const layers: Layer[] = [];
let travelling = false;
/** Where the history stands. Safari's own `history.state` may be another entry's once a frame has added some. */
let entriesAboveFirst = 0;
let nextStretch: ReturnType<typeof setInterval> | undefined;

export const heldLayers = () => layers.length;

/**
 * Makes the phone's Back button call `close` once, while nothing opened later is in front. What answers `false` stays,
 * and all below it. Call the answer when that has closed in another way. `place` is how many lie below it: all, if not
 * told.
 */
export function holdBackButton(close: () => unknown, place = layers.length): () => void {
  const layer = { close };
  layers.splice(place, 0, layer);
  matchHistorySoon();
  return () => {
    const index = layers.indexOf(layer);
    if (index < 0) return;
    layers.splice(index, 1);
    matchHistorySoon();
  };
}

/** Writing the history takes long enough to hold up the frame that answers the tap. */
const matchHistorySoon = () => setTimeout(matchHistory);

const layersIn = (state: { layers?: number } | null): number => state?.layers ?? 0;

/** In a tab that the phone has restored, Back loads the app anew: with no more pages than stand where it leads. */
export function pagesToStartWith(): number {
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return load?.type === 'back_forward' ? layersIn(history.state) + 1 : Number.POSITIVE_INFINITY;
}

function matchHistory(): void {
  if (travelling) return;
  // Safari 17 has no state for an entry that a page in a frame has added: Back to it would close everything.
  if (entriesAboveFirst > 0 && history.state === null)
    history.replaceState({ layers: entriesAboveFirst }, '');
  const missing = layers.length - entriesAboveFirst;
  for (let entry = 0; entry < missing; entry++) {
    entriesAboveFirst += 1;
    history.pushState({ layers: entriesAboveFirst }, '');
  }
  if (missing < 0) {
    travelling = true;
    travel(missing);
  }
}

/** Counts the app's own entries. A web page in a frame adds others, which would end the way too early. */
function travel(steps: number): void {
  const { navigation } = window as { navigation?: Navigation };
  const target = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps];
  if (!navigation || !target) {
    history.go(steps);
    // Safari before 26.2 counts the others too, and tells nobody of a way that ends at one of them. Of any other it tells at
    // once, but only in a document that has loaded.
    nextStretch = setInterval(() => document.readyState === 'complete' && arrive(), 300);
    return;
  }
  // A reload that is under way ends the way before it begins.
  navigation.traverseTo(target.key).committed?.catch(() => {
    travelling = false;
  });
}

function arrive(): void {
  clearInterval(nextStretch);
  travelling = false;
  matchHistory();
}

/** Of entries that no finger has brought about, the phone's Back skips some: it may mean several layers at once. */
function closeAbove(first: number): void {
  const closing = layers.splice(first).reverse();
  const staying = closing.findIndex(({ close }) => close() === false);
  if (staying >= 0) layers.push(...closing.slice(staying).reverse());
}

/** The browser has shown what lies below already, under the finger. */
function closeWithoutMove(): void {
  document.body.dataset.swiped = '';
  setTimeout(() => delete document.body.dataset.swiped, 500);
}

/** What it has added to the history is marked before a reload may find it. */
function onFrameLoaded({ target }: Event): void {
  if (target instanceof HTMLIFrameElement) matchHistory();
}

/** Call it once, at start. A reloaded page finds the entries of its earlier life and leaves them. */
export function watchBackButton(): () => void {
  const onPopState = ({ state, hasUAVisualTransition }: PopStateEvent) => {
    entriesAboveFirst = layersIn(state);
    if (hasUAVisualTransition) closeWithoutMove();
    if (!travelling) closeAbove(entriesAboveFirst);
    arrive();
  };
  addEventListener('popstate', onPopState);
  document.addEventListener('load', onFrameLoaded, true);
  entriesAboveFirst = layersIn(history.state);
  matchHistory();
  return () => {
    removeEventListener('popstate', onPopState);
    document.removeEventListener('load', onFrameLoaded, true);
  };
}
