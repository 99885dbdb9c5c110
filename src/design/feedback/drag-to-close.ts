/** Released with less than this part of it showing, the sheet closes. */
const STAYS_OPEN_FROM = 0.6;
/** In pixels a second, downwards: let go faster than this, it closes from anywhere. */
const FLING = 500;

/**
 * Lets a finger pull the sheet down, which uncovers the page behind it. What scrolls inside comes first: only a
 * pull beyond its top takes the sheet along.
 */
export function dragToClose(sheet: HTMLElement, backdrop: HTMLElement, close: () => void): () => void {
  let scroller: Element | undefined;
  let start: Touch | undefined;
  /** Where the finger would take hold of the sheet, or has done so. */
  let grip = 0;
  let pulled = 0;
  let trail: { y: number; time: number }[] = [];

  const show = () => {
    sheet.style.translate = pulled ? `0 ${pulled}px` : '';
    backdrop.style.opacity = pulled ? String(1 - pulled / sheet.offsetHeight) : '';
    for (const { style } of [sheet, backdrop]) style.transition = pulled ? 'none' : '';
  };

  const onStart = (event: TouchEvent) => {
    start = event.touches.length === 1 ? event.touches[0] : undefined;
    grip = start?.clientY ?? 0;
    scroller = scrollerAround(event.target as Element, sheet);
    trail = [];
  };

  const onMove = (event: TouchEvent) => {
    const finger = event.touches[0];
    if (!start || !finger || event.defaultPrevented) return;
    const { clientX: x, clientY: y } = finger;
    const sideways = !trail.length && Math.abs(x - start.clientX) > Math.abs(y - start.clientY);
    if (sideways) {
      start = undefined;
      return;
    }
    trail = [...trail.filter(({ time }) => event.timeStamp - time < 100), { y, time: event.timeStamp }];
    if (!pulled && (y < grip || (scroller?.scrollTop ?? 0) > 0)) grip = y;
    pulled = Math.max(0, y - grip);
    if (pulled && event.cancelable) event.preventDefault();
    show();
  };

  const onEnd = (event: TouchEvent) => {
    if (pulled) {
      const [first, last] = [trail[0], trail.at(-1)];
      const time = event.timeStamp - (first?.time ?? 0);
      const speed = ((last?.y ?? 0) - (first?.y ?? 0)) / (time / 1000);
      const open = 1 - pulled / sheet.offsetHeight;
      if (event.type === 'touchend' && (speed > FLING || open < STAYS_OPEN_FROM)) close();
    }
    start = undefined;
    pulled = 0;
    show();
  };

  const handlers = { touchstart: onStart, touchmove: onMove, touchend: onEnd, touchcancel: onEnd };
  for (const [type, handler] of Object.entries(handlers)) {
    sheet.addEventListener(type, handler as EventListener, { passive: type !== 'touchmove' });
  }
  return () => {
    for (const [type, handler] of Object.entries(handlers)) {
      sheet.removeEventListener(type, handler as EventListener);
    }
  };
}

function scrollerAround(element: Element, sheet: Element): Element | undefined {
  for (let around: Element | null = element; around; around = around.parentElement) {
    if (around.scrollHeight > around.clientHeight && /auto|scroll/.test(getComputedStyle(around).overflowY)) {
      return around;
    }
    if (around === sheet) return undefined;
  }
}
