import { useCallback, useState } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { BasicText } from '@/design/text/text';
import { useLoaded } from '@/engine/use-loaded';
import { UnplayableNotice } from '@/templates/player/can-play';
import type { Asset } from '../catalogue/asset';
import { getRecommendations } from '../catalogue/tiles';
import { formatDuration } from '../formats';
import { type Purchase, requestPurchase } from '../open';
import { RECOMMENDED_LIST } from '../platform/events';
import type { Playback } from '../player/playback';
import { tvTexts } from '../texts';
import { AssetRow, AssetRowSkeleton } from './assets';
import styles from './details.module.css';
import { SectionTitle } from './frame';
import { Logo, Pill } from './pictures';

const VISIBLE_TAGS = 3;

/** Where there are more than three, the third unfolds the rest. */
function BannerTags({ tags }: { tags: string[] }) {
  const [isExpanded, setExpanded] = useState(false);
  const folded = tags.length > VISIBLE_TAGS ? tags.length - (VISIBLE_TAGS - 1) : 0;
  return (
    <div className={styles.tags} data-testid="vod_screen_banner_tags">
      {tags.slice(0, isExpanded ? undefined : tags.length - folded).map((tag, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two tags may read the same
        <Pill key={index} text={tag} />
      ))}
      {folded > 0 && (
        <button type="button" dir="ltr" aria-expanded={isExpanded} onClick={() => setExpanded(!isExpanded)}>
          <Pill text={isExpanded ? `-${folded}` : `${folded}+`} />
        </button>
      )}
    </div>
  );
}

/** `firstTags` stand before the duration and the language. */
export function DetailHeader({ asset, firstTags }: { asset: Asset; firstTags: (string | undefined)[] }) {
  const { durationSeconds, languages } = asset;
  const duration = durationSeconds === undefined ? undefined : formatDuration(durationSeconds);
  return (
    <div className={styles.header}>
      <Logo url={asset.logoUrl} testId="vod_screen_logo" />
      <div>
        <BasicText
          textType="bodySmall"
          text={asset.genres.join(' • ')}
          maxLines={1}
          color="var(--outline)"
          testId="vod_screen_genres"
        />
        <BasicText
          textType="titleCustom1"
          text={[asset.title, asset.subtitle].filter(Boolean).join(' • ')}
          maxLines={2}
          as="h1"
          testId="vod_screen_title_with_subtitle"
        />
        <BannerTags tags={[...firstTags, duration, ...languages].flatMap((tag) => tag || [])} />
      </div>
    </div>
  );
}

export const PurchaseButton = (purchase: Purchase) => (
  <div className={styles.wide}>
    <UnplayableNotice />
    <BasicButton label={tvTexts().purchase} onPressed={() => requestPurchase(purchase)} />
  </div>
);

export const Description = ({ text }: { text: string | undefined }) => (
  <>
    <SectionTitle title={tvTexts().description} />
    <BasicText
      textType="bodyMedium"
      text={text}
      maxLines={7}
      as="p"
      className={styles.description}
      testId="vod_screen_desc"
    />
  </>
);

type Credit = [label: string, names?: string, testId?: string];

/** Those that are known, each under its label. */
export function Credits({ asset, more = [] }: { asset: Asset; more?: Credit[] }) {
  const { actors, directors } = tvTexts();
  const credits: Credit[] = [
    [actors, asset.actors.join(', '), 'vod_screen_actors'],
    [directors, asset.director, 'vod_screen_writer'],
    ...more,
  ];
  return (
    <dl className={styles.credits}>
      {credits.map(
        ([label, names, testId]) =>
          names && (
            <div key={label}>
              <dt>{label}</dt>
              <dd>
                <BasicText
                  textType="bodyMedium"
                  text={names}
                  maxLines={1}
                  color="var(--outline)"
                  testId={testId}
                />
              </dd>
            </div>
          ),
      )}
    </dl>
  );
}

/** Nothing where there are none, or where they couldn't be read. */
export function Recommendations({ asset, playback }: { asset: Asset; playback: Playback }) {
  const { value: assets, failure } = useLoaded(useCallback(() => getRecommendations(asset), [asset]));
  if (!assets && !failure) return <AssetRowSkeleton />;
  if (!assets?.length) return null;
  return (
    <div className={styles.recommendations}>
      <AssetRow
        name={tvTexts().recommended}
        items={assets}
        sourceListCodename={RECOMMENDED_LIST}
        onAssetTap={playback.stop}
      />
    </div>
  );
}
