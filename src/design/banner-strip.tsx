import { useEffect, useRef, useState } from 'react';
import { plainText } from '@/core/text';
import styles from './banner-strip.module.css';
import { CustomImageNetwork } from './cover-image';
import { StepperBannerWidget } from './stepper';

type Props = {
  banners: { url: string | undefined; label?: string; onTap?: () => void }[];
  /** A CSS length. */
  height: string;
  initialIndex?: number;
  onPageChanged?: (index: number) => void;
};

const EACH_SHOWN_FOR = 5000;

/** Pictures to swipe through, which also move on by themselves while no finger holds them. */
export function BannerStrip({ banners, height, initialIndex = 0, onPageChanged }: Props) {
  const strip = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(initialIndex);
  const [isHeld, setHeld] = useState(false);
  const count = banners.length;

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
    if (isHeld || count < 2 || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    // Below another page nothing moves, and the strip goes on when it is seen again.
    const timer = setInterval(() => show((current + 1) % count, 'smooth'), EACH_SHOWN_FOR);
    return () => clearInterval(timer);
  }, [current, isHeld, count]);

  const onScroll = () => {
    const { scrollLeft = 0, clientWidth = 0 } = strip.current ?? {};
    const index = clientWidth ? Math.round(Math.abs(scrollLeft) / clientWidth) : current;
    if (index === current) return;
    setCurrent(index);
    onPageChanged?.(index);
  };

  return (
    <div className={styles.frame}>
      <div
        ref={strip}
        className={styles.strip}
        style={{ blockSize: height }}
        onScroll={onScroll}
        onPointerDown={() => setHeld(true)}
        onPointerUp={() => setHeld(false)}
        onPointerCancel={() => setHeld(false)}
      >
        {banners.map(({ url, label, onTap }, index) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: a page of the strip is its place
            key={index}
            type="button"
            className={styles.page}
            aria-label={plainText(label)}
            onClick={onTap}
          >
            <CustomImageNetwork url={url} height="100%" />
          </button>
        ))}
        {count === 0 && <CustomImageNetwork url="" height="100%" />}
      </div>
      {count > 1 && (
        <div className={styles.steps}>
          <StepperBannerWidget count={count} current={current} />
        </div>
      )}
    </div>
  );
}
