import type { OrganismProps } from '@/engine/organisms';
import { fieldsOf, useBlockData } from '@/engine/use-block-data';
import { useBlockRefresh } from '@/engine/use-block-refresh';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { listBehind } from '@/organisms/shared/taps';
import { CardConsumption } from './consumption-card';
import { ConsumptionGrid, titleMaxLines } from './consumption-grid';
import { OrgMyConsumption } from './record';

/** What is left of the line's data, calls and messages. */
export function OrgCardConsumption({ json }: OrganismProps) {
  const { entity } = useBlockData(OrgMyConsumption, json, {
    on: Signal.lineConsumptions,
    request: ({ action }) => action,
    take: fieldsOf(OrgMyConsumption, 'items'),
  });
  // The line's banners depend on what is left.
  useBlockRefresh(Signal.lineConsumptions, () => refreshPage(Signal.lineBanner));
  const { sectionTitle, seeAll, items = [] } = entity ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      seeAll={seeAll && { ...seeAll, destination: listBehind(seeAll.destination) }}
    >
      <ConsumptionGrid>
        {each(items, (item) => (
          <CardConsumption {...item} titleMaxLines={titleMaxLines()} />
        ))}
      </ConsumptionGrid>
    </OrganismSection>
  );
}
