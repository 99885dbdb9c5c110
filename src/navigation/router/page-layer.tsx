import {
  type KeyboardEvent,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useRef,
} from 'react';
import type { BottomSheetHeight } from '@/entities/destination';
import type { PageRoute } from '../routes';
import { Overlay } from './overlay';
import styles from './page-layer.module.css';
import { dismissPage } from './router';

type Props = {
  /** The router's key of the page. */
  page: string;
  route?: PageRoute;
  askedHeight?: BottomSheetHeight;
  /** Another page lies over it; `hidden` when that one fills the screen. */
  covered: boolean;
  hidden: boolean;
  /** How many pages of its stack lie below it. */
  place: number;
  entering: boolean;
  leaving: boolean;
  onLeft: () => void;
  children: ReactNode;
};

/** The place of one page in its stack: what is seen of it, how it comes and goes, and where the focus is. */
export function PageLayer(props: Props) {
  const { page, route, askedHeight, place, covered, hidden, entering, leaving, onLeft, children } = props;
  const layer = useRef<HTMLDivElement>(null);
  const lastFocus = useRef<{ on: HTMLElement; hasRing: boolean }>(null);
  const isAway = covered || leaving;
  // Each of these, and what it sets off, restyles the whole page: the move that answers the tap starts first.
  const isInert = useDeferredValue(isAway);
  const isHidden = useDeferredValue(hidden);
  const hasCome = useDeferredValue(true, !entering);
  const inFront = hasCome && !isAway && !isInert;
  const isGoing = leaving && isInert;
  const isOverlay = route?.as !== undefined;

  useLayoutEffect(() => {
    if (!hasCome && layer.current) comeIn(layer.current);
  }, [hasCome]);

  useEffect(() => {
    if (!inFront || !layer.current) return;
    // A result that is told over the pages keeps the focus while they close below it.
    const told = document.activeElement?.closest('[role="dialog"]:not([data-layer] *)');
    if (!told && !layer.current.contains(document.activeElement)) {
      const start = layer.current.querySelector<HTMLElement>(':scope > [role="dialog"]') ?? layer.current;
      const last = lastFocus.current;
      const target = last?.on.isConnected ? last.on : start;
      target.focus({ preventScroll: true });
      // It may have been switched off or hidden meanwhile.
      if (!layer.current.contains(document.activeElement)) start.focus({ preventScroll: true });
      else if (last?.on === target) {
        // After typing, the browser would ring a button that a finger had pressed.
        target.toggleAttribute('data-no-ring', !last.hasRing);
        lastFocus.current = last;
      }
    }
    if (isOverlay) return shutOutFlowAround(layer.current);
  }, [inFront, isOverlay]);

  useEffect(() => {
    if (isGoing && layer.current) movesOf(layer.current).then(onLeft);
  }, [isGoing, onLeft]);

  const dismiss = () => dismissPage(page);
  const closeOnEscape = ({ key, defaultPrevented }: KeyboardEvent) => {
    if (isOverlay && key === 'Escape' && !defaultPrevented) dismiss();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what happens inside
    <div
      ref={layer}
      className={isOverlay ? styles.overlay : styles.page}
      data-layer={
        leaving ? 'leaving' : isHidden ? 'hidden' : !hasCome ? 'coming' : entering ? 'entering' : ''
      }
      data-away={isAway || undefined}
      style={{ zIndex: place }}
      inert={isInert}
      tabIndex={-1}
      onFocus={({ target }) => {
        target.removeAttribute('data-no-ring');
        lastFocus.current = { on: target, hasRing: target.matches(':focus-visible') };
      }}
      onKeyDown={closeOnEscape}
    >
      {isOverlay ? (
        <Overlay route={route} askedHeight={askedHeight} onDismiss={dismiss}>
          {children}
        </Overlay>
      ) : (
        children
      )}
    </div>
  );
}

/**
 * A page comes in from where it will leave to. Not by "@starting-style": Chrome 117 to 121, the last on Android 7, dies
 * of a stored style sheet that has it.
 */
function comeIn(layer: HTMLElement): void {
  // Read, so that the browser has drawn it there.
  void getComputedStyle(layer).opacity;
  layer.dataset.layer = 'entering';
}

/** Not those further in: what a page hides within itself, like its tabs, stands still and would never end. */
const movesOf = (layer: Element) =>
  Promise.allSettled(
    [layer, ...layer.children]
      .flatMap((element) => element.getAnimations())
      .filter((animation) => animation instanceof CSSTransition)
      .map((transition) => transition.finished),
  );

/** A sheet opened inside a flow also lies over the flow's own bar. */
function shutOutFlowAround(layer: Element): () => void {
  const flow = layer.parentElement?.closest('[data-layer]');
  const shut: HTMLElement[] = [];
  for (let inner = flow && layer.parentElement; inner && inner !== flow; inner = inner.parentElement) {
    for (const other of inner.parentElement?.children ?? []) {
      if (other instanceof HTMLElement && other !== inner && !other.inert) shut.push(other);
    }
  }
  for (const element of shut) element.inert = true;
  return () => {
    for (const element of shut) element.inert = false;
  };
}
