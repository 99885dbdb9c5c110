import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { whileSeen } from '@/platform/while-seen';
import styles from './swipe-pages.module.css';

type Props = {
  /** Each fills the frame. */
  children: ReactNode[];
  /** A CSS length. */
  height?: string;
  initialIndex?: number;
  onPageChanged?: (index: number) => void;
  /** Milliseconds after which the next page comes by itself, until the customer first touches or focuses one. */
  advanceAfter?: number;
  /** For pages without a control of their own, which the keyboard couldn't reach otherwise. */
  isFocusable?: boolean;
  ref?: Ref<{ jumpTo: (index: number) => void }>;
};

/** Pages to swipe through, one at a time. */
export function SwipePages(props: Props) {
  const { children, height, initialIndex = 0, onPageChanged, advanceAfter, isFocusable, ref } = props;
  const pages = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(initialIndex);
  const [isStopped, setStopped] = useState(false);
  const count = children.length;

  const show = (index: number, behavior: ScrollBehavior) => {
    const page = pages.current?.children[index];
    if (!pages.current || !page) return;
    const distance = page.getBoundingClientRect().left - pages.current.getBoundingClientRect().left;
    // Unlike `scrollBy`, this passes the pages between.
    pages.current.scrollTo({ left: pages.current.scrollLeft + distance, behavior });
  };
  useImperativeHandle(ref, () => ({ jumpTo: (index) => show(index, 'instant') }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: where it starts is read once
  useEffect(() => {
    if (initialIndex) show(initialIndex, 'instant');
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `show` reads the elements of the moment
  useEffect(() => {
    if (!advanceAfter || isStopped || count < 2 || !pages.current) return;
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    return whileSeen(pages.current, () => {
      const timer = setTimeout(() => show((current + 1) % count, 'smooth'), advanceAfter);
      return () => clearTimeout(timer);
    });
  }, [advanceAfter, current, isStopped, count]);

  const onScroll = () => {
    const { scrollLeft = 0, clientWidth = 0 } = pages.current ?? {};
    const index = clientWidth ? Math.round(Math.abs(scrollLeft) / clientWidth) : current;
    if (index === current) return;
    setCurrent(index);
    onPageChanged?.(index);
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what happens inside
    <div
      ref={pages}
      className={styles.pages}
      style={{ blockSize: height }}
      tabIndex={isFocusable ? 0 : undefined}
      onScroll={onScroll}
      onPointerDown={() => setStopped(true)}
      onFocus={() => setStopped(true)}
      // A screen reader's press may come without either.
      onClickCapture={() => setStopped(true)}
    >
      {children}
    </div>
  );
}
