import { useCubit } from '@/core/use-cubit';
import { useNow } from '@/core/use-now';
import { Skeleton } from '@/design/feedback/skeleton';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { navigate } from '@/navigation/navigate';
import { type Asset, getContinueProgressPercent, isContentLocked, isOnAir } from '../catalogue/asset';
import type { AssetSection } from '../catalogue/sections';
import { formatDateForEpgTile } from '../formats';
import { openAsset } from '../open';
import { userBloc } from '../platform/user';
import { tvTexts } from '../texts';
import styles from './assets.module.css';
import { SectionTitle } from './frame';
import { Corner, LiveBadge, LockBadge, Logo, Picture, Pill, ProgressBar } from './pictures';

/** Whether none of them may be watched: who has a channel has its programmes. */
export const useIsLocked = (...assets: (Asset | undefined)[]) =>
  useCubit(userBloc, ({ userProfile }) => {
    const known = assets.filter((asset) => asset !== undefined);
    return known.length > 0 && known.every((asset) => isContentLocked(asset, userProfile));
  });

export function ContinueBar({ asset, withWatched }: { asset: Asset; withWatched?: boolean }) {
  const percent = useCubit(userBloc, (user) =>
    getContinueProgressPercent(
      asset,
      withWatched ? user.fullContinueWatchingList : user.continueWatchingList,
    ),
  );
  return <ProgressBar percent={percent} />;
}

/** Over a programme: how far it is while it is on air, else when it starts. */
export function ProgramOverlay({
  asset,
  isLocked,
  tellsStart,
}: {
  asset: Asset;
  isLocked?: boolean;
  tellsStart?: boolean;
}) {
  const now = useNow();
  const { start, stop } = asset;
  if (!start) return null;
  if (!stop || !isOnAir(asset, now)) {
    return (
      tellsStart && (
        <Corner>
          <Pill text={formatDateForEpgTile(start)} />
        </Corner>
      )
    );
  }
  return (
    <>
      <ProgressBar isLive percent={(100 * (+now - +start)) / (+stop - +start)} />
      <Corner>
        {isLocked && <LockBadge />}
        <LiveBadge />
      </Corner>
    </>
  );
}

const titlesOf = ({ isEpisode, seriesTitle, title, subtitle }: Asset) =>
  isEpisode ? [seriesTitle, title] : [title, subtitle];
const titleLine = (asset: Asset) => titlesOf(asset).filter(Boolean).join(' · ');

const genresLine = ({ genres, year = 0 }: Asset) =>
  (genres.length && year >= 1 ? [...genres, year] : genres).join(' · ');

function AssetCard({ asset, onTap }: { asset: Asset; onTap: () => void }) {
  const isLocked = useIsLocked(asset);
  const { type } = asset;
  return (
    <button
      type="button"
      className={styles.card}
      onClick={onTap}
      data-testid={`common_asset_container - ${titlesOf(asset)[0]}`}
    >
      <BasicText
        textType="titleSmall"
        text={titleLine(asset)}
        maxLines={1}
        testId="common_asset_title_subtitle"
      />
      <BasicText
        textType="bodySmall"
        text={genresLine(asset)}
        maxLines={1}
        color="var(--outline)"
        testId="common_asset_genres"
      />
      <Picture url={asset.imageUrl} width={242} height={151} testId="common_asset_cover_img">
        {type === 'VOD' && <ContinueBar asset={asset} />}
        {type === 'EPG' && (
          // One that names no products goes by its channel, which isn't known here.
          <ProgramOverlay asset={asset} isLocked={isLocked && asset.productCodenames.length > 0} tellsStart />
        )}
        {isLocked && (type === 'VOD' || type === 'SERIES') && (
          <Corner>
            <LockBadge />
          </Corner>
        )}
        <span className={styles.logo}>
          <Logo url={asset.logoUrl} testId="common_asset_logo_img" />
        </span>
      </Picture>
    </button>
  );
}

type RowProps = Omit<AssetSection, 'kind'> & {
  /** Names the row in the events of the film that is opened from it. */
  sourceListCodename?: string;
  /** Runs before the asset's page opens. */
  onAssetTap?: () => void;
};

export function AssetRow({ name, items, more, sourceListCodename, onAssetTap }: RowProps) {
  return (
    <div data-testid={sourceListCodename ?? `common_section_container - ${name}`}>
      <SectionTitle title={name}>
        {more && (
          <button
            type="button"
            className={styles.more}
            onClick={() => navigate('/TvSectionPagePath', { name, ...more })}
          >
            {tvTexts().seeMore}
            <Icon name="atom_primaryicon_right_outlined-1.svg" size={16} color="currentColor" />
          </button>
        )}
      </SectionTitle>
      <SnapCarousel label={name}>
        {items.map((asset) => (
          <div key={asset.id} data-testid={`common_section_asset - ${asset.id}`}>
            <AssetCard
              asset={asset}
              onTap={() => {
                onAssetTap?.();
                openAsset(asset, sourceListCodename);
              }}
            />
          </div>
        ))}
      </SnapCarousel>
    </div>
  );
}

export const AssetRowSkeleton = () => (
  <div className={styles.skeleton}>
    <Skeleton width="45%" height="calc(16 * var(--w))" />
    <div>
      <Skeleton width="calc(242 * var(--w))" height="calc(151 * var(--w))" />
      <Skeleton width="calc(242 * var(--w))" height="calc(151 * var(--w))" />
    </div>
    <Skeleton width="35%" height="calc(12 * var(--w))" />
  </div>
);

export const AssetGrid = ({ assets }: { assets: Asset[] }) => (
  <ul className={styles.grid}>
    {assets.map((asset) => (
      <li key={asset.id} data-testid={`common_section_asset - ${asset.id}`}>
        <button
          type="button"
          className={styles.cell}
          onClick={() => openAsset(asset)}
          data-testid={`common_asset_container - ${titlesOf(asset)[0]}`}
        >
          <BasicText
            textType="labelMedium"
            text={titleLine(asset)}
            maxLines={2}
            testId="common_asset_title_subtitle"
          />
          <Picture url={asset.imageUrl} width={158} height={100} testId="common_asset_cover_img">
            {asset.type === 'EPG' && <ProgramOverlay asset={asset} />}
          </Picture>
        </button>
      </li>
    ))}
  </ul>
);
