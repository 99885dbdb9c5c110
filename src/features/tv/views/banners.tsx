import { useEffect, useRef, useState } from 'react';
import { SwipePages } from '@/design/layout/swipe-pages';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { BasicText } from '@/design/text/text';
import type { Banner } from '../catalogue/sections';
import { sizedImageUrl } from '../formats';
import { openAsset, openUrlInBrowser } from '../open';
import { tvTexts } from '../texts';
import styles from './banners.module.css';
import { Picture } from './pictures';

const HIGHLIGHT_RATIO = 0.37;

function handleBannerTap({ asset, LinkUrl }: Banner): void {
  if (asset) openAsset(asset);
  else if (LinkUrl) openUrlInBrowser(LinkUrl);
}

const TallBanner = ({ banner: { ImageUrl, LinkUrl, Text } }: { banner: Banner }) => (
  <span className={styles.picture} data-testid="extravaganza_banner_image">
    <NetworkPicture url={ImageUrl} />
    <span className={styles.caption}>
      {LinkUrl && <Picture url={LinkUrl} width={46} height={46} testId="extravaganza_banner_logo_image" />}
      {Text && (
        <BasicText
          textType="titleSmall"
          text={Text}
          maxLines={3}
          textAlign="center"
          testId="extravaganza_banner_desc"
        />
      )}
    </span>
  </span>
);

function HighlightBanner({ banner: { ImageUrl } }: { banner: Banner }) {
  const [width] = useState(() => document.body.clientWidth);
  return (
    <span className={styles.picture}>
      <NetworkPicture url={ImageUrl && sizedImageUrl(ImageUrl, width, HIGHLIGHT_RATIO * width, 'crop')} />
    </span>
  );
}

/** Banners in an endless loop: tall ones with their texts, or low highlights. */
export function BannerCarousel({ banners, isHighlight }: { banners: Banner[]; isHighlight: boolean }) {
  const swipe = useRef<{ jumpTo: (index: number) => void }>(null);
  const count = banners.length;
  // A copy of the last stands before the first and one of the first after the last. At rest, each gives way to its original.
  const copies = count > 1 ? 1 : 0;
  const pages = copies ? [...banners.slice(-1), ...banners, ...banners.slice(0, 1)] : banners;
  const [page, setPage] = useState(copies);
  const bannerAt = (index: number) => (index - copies + count) % count;
  const isCopy = (index: number) => bannerAt(index) + copies !== index;
  const name = isHighlight ? 'highlight_banner' : 'extravaganza_banner';
  const leaveCopy = () => isCopy(page) && swipe.current?.jumpTo(bannerAt(page) + copies);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each page has its own time
  useEffect(() => {
    // Safari before 26.2 doesn't tell of a scroll's end: by then it has come.
    if ('onscrollend' in window) return;
    const timer = setTimeout(leaveCopy, 500);
    return () => clearTimeout(timer);
  }, [page]);

  return (
    <div
      className={isHighlight ? styles.highlights : styles.tall}
      data-testid={`${name}_container`}
      onScrollEndCapture={leaveCopy}
    >
      <SwipePages
        ref={swipe}
        height={isHighlight ? `calc(${HIGHLIGHT_RATIO} * var(--column))` : 'calc(1.5 * 328 * var(--w))'}
        initialIndex={copies}
        advanceAfter={4000}
        onPageChanged={setPage}
      >
        {pages.map((banner, index) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: a banner is its place
            key={index}
            type="button"
            className={styles.page}
            aria-label={
              [banner.asset?.title ?? banner.Name, banner.Text].filter(Boolean).join(' ') ||
              tvTexts().banner(bannerAt(index) + 1)
            }
            {...(isCopy(index) && { 'aria-hidden': true, tabIndex: -1 })}
            onClick={() => handleBannerTap(banner)}
          >
            {isHighlight ? <HighlightBanner banner={banner} /> : <TallBanner banner={banner} />}
          </button>
        ))}
      </SwipePages>
      <div className={styles.dots}>
        {banners.map((_, index) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
            key={index}
            type="button"
            aria-label={tvTexts().banner(index + 1)}
            aria-current={index === bannerAt(page)}
            data-testid={`${name}_item - ${index}`}
            onClick={() => swipe.current?.jumpTo(index + copies)}
          />
        ))}
      </div>
    </div>
  );
}
