import { Skeleton } from '@/design/feedback/skeleton';
import { BannerStrip } from '@/design/layout/banner-strip';
import type { OrganismProps } from '@/engine/organisms';
import { fieldsOf, useBlockData } from '@/engine/use-block-data';
import { Signal } from '@/navigation/signals';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { OrgContentBanner as Entity } from './record';

const RENEWALS: { [screenName: string]: string } = {
  MY_LINE: Signal.lineBanner,
  MY_WALLET: Signal.walletBanner,
};

/** Banners that move on by themselves. The old ones stay until newer ones are there. */
export function OrgContentBanner({ json, screenName = '' }: OrganismProps) {
  const { entity, isAsking } = useBlockData(Entity, json, {
    on: RENEWALS[screenName],
    asksFirst: () => screenName === 'MY_WALLET',
    request: ({ action }) => (Object.keys(action?.body ?? {}).length ? action : undefined),
    take: fieldsOf(Entity, 'items'),
  });
  const { items = [] } = entity ?? {};
  if (!items.length && !isAsking) return null;
  return (
    <OrganismSection>
      {items.length ? (
        <BannerStrip
          height="var(--content-banner-height)"
          banners={items.map((item) => ({
            url: item.cover?.value,
            label: item.label,
            onTap: tapOn(item, item.label),
          }))}
        />
      ) : (
        <Skeleton height="var(--content-banner-height)" />
      )}
    </OrganismSection>
  );
}
