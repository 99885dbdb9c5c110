/** Where the focus may move: before the frame that shows a change, the browser would lay the page out once more. */
const afterFrame = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/** Tells customers who hear the app where they are, and leaves their focus nowhere. */
export function followFocus(): void {
  tellPage();
  new MutationObserver(() => afterFrame(tellPage)).observe(document.body, {
    childList: true,
    subtree: true,
    attributeFilter: ['inert'],
  });
  document.addEventListener('focusin', ({ target }) => {
    if (layerOf(target)) left = undefined;
    tellPage();
  });
  document.addEventListener('focusout', ({ target, relatedTarget }) => {
    const layer = layerOf(target);
    if (layer && !layer.contains(relatedTarget as Node | null)) left = placesAround(target as Element, layer);
    if (relatedTarget) return;
    afterFrame(() => {
      tellPage();
      replaceFocus();
    });
  });
}

const layerOf = (target: EventTarget | null) => (target as Element).closest('[data-layer]');

/** The heading that names the page in front. */
let named: Element | undefined;

/** The name of a page takes the focus from the page as a whole, from the name before, and from nowhere. */
function tellPage(): void {
  const heading = headingInFront();
  if (!heading) return;
  const title = `${heading.textContent} – Tavik`;
  if (document.title !== title) document.title = title;
  const before = named;
  named = heading;
  const focused = document.activeElement;
  // A page that comes to the front takes the focus itself: back to where it was, if it has had it.
  const last = focused === document.body ? left?.control : focused;
  if (last?.closest('[data-away]')) return;
  const isFree = focused === before || focused?.matches('[data-layer]');
  if (isFree || (heading !== before && focused === document.body)) focusOn(heading);
}

const AWAY = '[data-away], [inert]';

/** The step of a flow has its own, else the flow's counts. */
function headingInFront(): HTMLElement | undefined {
  for (const layer of [...document.querySelectorAll('[data-layer]')].reverse()) {
    if (layer.closest(AWAY)) continue;
    const headings = layer.querySelectorAll<HTMLElement>('h1, h2, h3');
    const heading = [...headings].find((one) => one.textContent && !one.closest(AWAY));
    if (heading) return heading;
  }
}

function focusOn(element: HTMLElement): void {
  if (element === document.activeElement) return;
  if (element.matches('h1, h2, h3')) element.tabIndex = -1;
  element.focus({ preventScroll: true });
}

/** No field: the keyboard would open. */
const STOPS = 'h1, h2, h3, a[href], button:enabled:not([aria-hidden], [tabindex="-1"])';

type Left = { control: Element; places: { around: Element; before: number }[] };

/** The control that had the focus last, and where it stands, from the inside out. */
let left: Left | undefined;

function placesAround(control: Element, layer: Element): Left {
  const places: Left['places'] = [];
  for (let inner = control; inner !== layer && inner.parentElement; inner = inner.parentElement) {
    const stops = [...inner.parentElement.querySelectorAll(STOPS)];
    const before = stops.filter(
      (stop) => stop.compareDocumentPosition(inner) & Node.DOCUMENT_POSITION_FOLLOWING,
    );
    places.push({ around: inner.parentElement, before: before.length });
  }
  return { control, places };
}

/** If it has gone away or was switched off, what has taken its place gets the focus. */
function replaceFocus(): void {
  if (!left || document.activeElement !== document.body) return;
  const { control, places } = left;
  if (control.isConnected && !control.matches(':disabled')) return;
  for (const { around, before } of places) {
    if (!around.isConnected) continue;
    if (around.closest(AWAY)) return;
    const stops = around.querySelectorAll<HTMLElement>(STOPS);
    // Where all is new, its name comes first.
    const name = before === 0 && around.querySelector<HTMLElement>('h1, h2, h3');
    const next = name || (stops[before] ?? stops[stops.length - 1]);
    if (!next) continue;
    focusOn(next);
    return;
  }
}
