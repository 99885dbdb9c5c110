import { useState } from 'react';
import { plainText } from '@/core/text';
import { S } from '@/l10n/texts';
import { Tappable } from '../buttons/tappable';
import { CoverImage } from '../pictures/cover-image';
import { Spoken } from '../text/spoken';
import styles from './banner-strip.module.css';
import { BannerStepper } from './stepper';
import { SwipePages } from './swipe-pages';

type Props = {
  banners: { url: string | undefined; label?: string; onTap?: () => void }[];
  /** A CSS length. */
  height: string;
  initialIndex?: number;
  onPageChanged?: (index: number) => void;
};

/** Pictures to swipe through, which also move on by themselves. */
export function BannerStrip({ banners, height, initialIndex = 0, onPageChanged }: Props) {
  const [current, setCurrent] = useState(initialIndex);
  const onChanged = (index: number) => {
    setCurrent(index);
    onPageChanged?.(index);
  };
  return (
    <div className={styles.frame}>
      {banners.length === 0 && <CoverImage url="" height={height} />}
      <SwipePages
        height={banners.length ? height : '0'}
        initialIndex={initialIndex}
        onPageChanged={onChanged}
        advanceAfter={5000}
        isFocusable={banners.length > 1 && !banners.some(({ onTap }) => onTap)}
      >
        {banners.map(({ url, label, onTap }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a banner is its place
          <Tappable key={index} onTap={onTap}>
            <CoverImage url={url} height="100%" />
            <Spoken>{plainText(label) || (onTap && S.label_open)}</Spoken>
          </Tappable>
        ))}
      </SwipePages>
      {banners.length > 1 && (
        <div className={styles.steps}>
          <BannerStepper count={banners.length} current={current} />
        </div>
      )}
    </div>
  );
}
