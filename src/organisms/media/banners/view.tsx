import { useEffect } from 'react';
import { BannerStrip } from '@/design/layout/banner-strip';
import type { OrganismProps } from '@/engine/organisms';
import { useRenewedOrganism } from '@/engine/use-renewed-organism';
import { refreshPage } from '@/navigation/refresh';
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
  const renewal = RENEWALS[screenName];
  const { entity } = useRenewedOrganism(Entity, json, {
    on: renewal,
    actionOf: ({ action }) => (Object.keys(action?.body ?? {}).length ? action : undefined),
    fields: ['items'],
  });
  useEffect(() => {
    if (screenName === 'MY_WALLET' && renewal) refreshPage(renewal);
  }, [screenName, renewal]);
  if (!entity?.items?.length) return null;
  return (
    <OrganismSection>
      <BannerStrip
        height="var(--content-banner-height)"
        stopsOnTap
        banners={entity.items.map((item) => ({
          url: item.cover?.value,
          label: item.label,
          onTap: tapOn(item, item.label),
        }))}
      />
    </OrganismSection>
  );
}
