import type { OrganismProps } from '@/engine/organisms';
import { takeFields, useBlockData } from '@/engine/use-block-data';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { FailedBlock } from '@/organisms/shared/failed-block';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { listBehind } from '@/organisms/shared/taps';
import { CardConsumption } from './consumption-card';
import { ConsumptionGrid, titleMaxLines } from './consumption-grid';
import { OrgMyConsumption } from './record';
import { OrgCardConsumptionLoader } from './skeleton';

/** What is left of the line's data, calls and messages. */
export function OrgCardConsumption({ json, screenName }: OrganismProps) {
  const { entity, isAsking, isInDoubt, ask } = useBlockData(OrgMyConsumption, json, {
    on: [Signal.lineChanged, Signal.lineConsumptions],
    asksFirst: () => screenName === Signal.line,
    request: ({ action }) => action,
    take: takeFields(OrgMyConsumption, 'items'),
    money: 'items',
  });
  const { sectionTitle, seeAll, items = [] } = entity ?? {};
  if (isInDoubt && isAsking) return <OrgCardConsumptionLoader sectionTitle={sectionTitle} />;
  if (isInDoubt) return <FailedBlock sectionTitle={sectionTitle} onTap={() => ask()} />;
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
