import { useEffect, useRef, useState } from 'react';
import { plainText } from '@/core/text';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import styles from './content-banner.module.css';
import { CustomImageNetwork } from './cover-image';
import { pictureOf } from './picture-of';
import { StepperBannerWidget } from './stepper';
import { BasicText } from './text';

type Props = {
  items: ItemDataCardCover[];
  initialIndex?: number;
  onPageChanged?: (index: number) => void;
  /** `title` is the item's caption. */
  onDestination: (destination: DestinationModel, title: string) => void;
};

const EACH_SHOWN_FOR = 5000;

/** Pictures to swipe through, which also move on by themselves while no finger holds them. */
export function MolContentBanner({ items, initialIndex = 0, onPageChanged, onDestination }: Props) {
  const strip = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(initialIndex);
  const [isHeld, setHeld] = useState(false);
  const shown = items[current] ?? items[0];

  const show = (index: number, behavior: ScrollBehavior) => {
    const start = strip.current?.children[index];
    if (!strip.current || !start) return;
    const distance = start.getBoundingClientRect().left - strip.current.getBoundingClientRect().left;
    strip.current.scrollBy({ left: distance, behavior });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: where it starts is read once
  useEffect(() => show(initialIndex, 'instant'), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `show` reads the elements of the moment
  useEffect(() => {
    if (isHeld || items.length < 2 || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const timer = setTimeout(() => show((current + 1) % items.length, 'smooth'), EACH_SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [current, isHeld, items.length]);

  const onScroll = () => {
    const { scrollLeft = 0, clientWidth = 1 } = strip.current ?? {};
    const index = Math.round(Math.abs(scrollLeft) / clientWidth);
    if (index === current) return;
    setCurrent(index);
    onPageChanged?.(index);
  };

  return (
    <div className={styles.banner}>
      <div className={styles.frame}>
        <div
          ref={strip}
          className={styles.strip}
          onScroll={onScroll}
          onPointerDown={() => setHeld(true)}
          onPointerUp={() => setHeld(false)}
          onPointerCancel={() => setHeld(false)}
        >
          {items.map(({ thumbnail, label = '', destinationModel }, index) => (
            <button
              // biome-ignore lint/suspicious/noArrayIndexKey: a page of the strip is its place
              key={index}
              type="button"
              className={styles.page}
              aria-label={plainText(label)}
              onClick={() => destinationModel && onDestination(destinationModel, label)}
            >
              <CustomImageNetwork url={pictureOf(thumbnail).imageUrl} height="100%" />
            </button>
          ))}
          {items.length === 0 && <CustomImageNetwork url="" height="100%" />}
        </div>
        {items.length > 1 && (
          <div className={styles.steps}>
            <StepperBannerWidget count={items.length} current={current} />
          </div>
        )}
      </div>
      {shown && <BasicText textType="labelSmall" text={shown.label} textAlign="center" maxLines={2} />}
    </div>
  );
}
