import {
  type CSSProperties,
  type PointerEvent,
  type ReactNode,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { hideKeyboard } from '@/design/foundation/keyboard';
import styles from './index-list.module.css';

// Heights in units of text size: knowing them, the list draws only the rows near the screen.
const ROW = 60;
const LETTER = 36;
const STEP = 4 * ROW;
const BEFORE = 2 * STEP;
const AFTER = 7 * STEP;

const units = (count: number) => `calc(${count} * var(--sp))`;

function layOut<Item extends { tag: string }>(items: readonly Item[]) {
  const letters = new Map<string, number>();
  let height = 0;
  const rows = items.map((item) => {
    const top = height;
    const isFirst = !letters.has(item.tag);
    if (isFirst) letters.set(item.tag, top);
    height += isFirst ? LETTER + ROW : ROW;
    return { item, top, isFirst };
  });
  return { rows, letters, height };
}

type Props<Item> = { items: readonly Item[]; header?: ReactNode; children: (item: Item) => ReactNode };

/** Any number of rows under their letters, with a bar of those letters at the side. */
export function IndexList<Item extends { tag: string }>({ items, header, children }: Props<Item>) {
  const { rows, letters, height } = useMemo(() => layOut(items), [items]);
  const scroller = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLUListElement>(null);
  const [scrolled, setScrolled] = useState(0);
  const [touched, setTouched] = useState<string>();

  const follow = () => {
    if (!scroller.current || !list.current?.offsetHeight) return;
    const { offsetTop, offsetHeight } = list.current;
    const position = ((scroller.current.scrollTop - offsetTop) * height) / offsetHeight;
    setScrolled(Math.max(0, Math.floor(position / STEP) * STEP));
  };
  useLayoutEffect(follow);

  const jumpTo = (letter: string) => {
    const { offsetTop = 0, offsetHeight = 0 } = list.current ?? {};
    scroller.current?.scrollTo({ top: offsetTop + ((letters.get(letter) ?? 0) * offsetHeight) / height });
  };
  const slide = ({ currentTarget, clientY, buttons }: PointerEvent) => {
    const bar = currentTarget.getBoundingClientRect();
    const letter = [...letters.keys()][Math.floor(((clientY - bar.top) / bar.height) * letters.size)];
    if (!buttons || !letter) return;
    setTouched(letter);
    jumpTo(letter);
  };

  return (
    <div className={styles.frame}>
      <div ref={scroller} className={styles.scroller} onScroll={follow} onTouchMove={hideKeyboard}>
        {header}
        <ul ref={list} className={styles.list} style={{ blockSize: units(height) }}>
          {rows.map(
            ({ item, top, isFirst }, index) =>
              top >= scrolled - BEFORE &&
              top < scrolled + AFTER && (
                <li
                  key={top}
                  style={{ top: units(top) }}
                  aria-posinset={index + 1}
                  aria-setsize={rows.length}
                >
                  {isFirst && (
                    <h3 className={styles.letter} style={{ blockSize: units(LETTER) }}>
                      {item.tag}
                    </h3>
                  )}
                  {children(item)}
                </li>
              ),
          )}
        </ul>
      </div>
      {letters.size > 1 && (
        // A shortcut for the finger; the search field does the same for everybody.
        <div
          className={styles.bar}
          style={{ '--letters': letters.size } as CSSProperties}
          aria-hidden="true"
          onPointerDown={(event) => {
            event.currentTarget.setPointerCapture(event.pointerId);
            slide(event);
          }}
          onPointerMove={slide}
          onLostPointerCapture={() => setTouched(undefined)}
        >
          {[...letters.keys()].map((letter) => (
            <span key={letter}>{letter}</span>
          ))}
        </div>
      )}
      {touched && <div className={styles.touched}>{touched}</div>}
    </div>
  );
}
