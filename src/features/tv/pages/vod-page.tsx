import { useEffect } from 'react';
import { useOwnCubit } from '@/core/use-cubit';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { productIdsOf } from '../catalogue/asset';
import { trackViewed } from '../platform/events';
import { CastButton } from '../player/cast-button';
import { Playback } from '../player/playback';
import { useIsLocked } from '../views/assets';
import { Credits, Description, DetailHeader, PurchaseButton, Recommendations } from '../views/details';
import { TvScaffold, useFreshProfile } from '../views/frame';
import { PlayerArea } from '../views/player-area';

export default function VodPage({ data }: PageProps<'/TvVodPagePath'>) {
  const { asset, sourceListCodename } = data;
  const playback = useOwnCubit(() => new Playback());
  const isLocked = useIsLocked(asset);
  useFreshProfile();
  useEffect(() => trackViewed(asset, sourceListCodename), [asset, sourceListCodename]);
  return (
    <TvScaffold actions={<CastButton playback={playback} />} testId={`vod_screen - ${asset.codename}`}>
      <PlayerArea playback={playback} asset={asset} />
      <DetailHeader asset={asset} firstTags={[asset.year?.toString()]} />
      {isLocked && (
        <PurchaseButton
          {...data}
          productIds={productIdsOf(asset)}
          reopen={() => navigate('/TvVodPagePath', data)}
        />
      )}
      <Description text={asset.description} />
      <Credits asset={asset} />
      <Recommendations asset={asset} playback={playback} />
    </TvScaffold>
  );
}
