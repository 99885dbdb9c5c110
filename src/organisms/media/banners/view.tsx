import { ok } from 'neverthrow';
import { Skeleton } from '@/design/feedback/skeleton';
import { BannerStrip } from '@/design/layout/banner-strip';
import { fetchBlock } from '@/engine/fetch-block';
import type { OrganismProps } from '@/engine/organisms';
import { takeFields, useBlockData } from '@/engine/use-block-data';
import { Signal } from '@/navigation/signals';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { OrgContentBanner as Entity } from './record';

/** On these pages newer ones are asked for, also when what they depend on has changed. */
const RENEWALS: { [screenName: string]: string[] } = {
  [Signal.line]: [Signal.lineBanner, Signal.lineConsumptions],
  [Signal.wallet]: [Signal.walletBanner, Signal.walletBalance],
};

const itemsOf = takeFields(Entity, 'items');

/** Banners that move on by themselves. The old ones stay until newer ones are there. */
export function OrgContentBanner({ json, screenName = '' }: OrganismProps) {
  const { entity, isAsking } = useBlockData(Entity, json, {
    on: RENEWALS[screenName],
    asksFirst: () => screenName in RENEWALS,
    request: ({ action }) => (Object.keys(action?.body ?? {}).length ? action : undefined),
    send: async (action) => ok((await fetchBlock(action)).unwrapOr({})),
    take: (answer, { items = [] }) => ({ items, ...itemsOf(answer) }),
  });
  const { items } = entity ?? {};
  // Room is kept for the first ones only: a page that grows and shrinks again moves under the finger.
  if (items ? !items.length : !isAsking) return null;
  return (
    <OrganismSection>
      {items ? (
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
