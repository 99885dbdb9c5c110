import type { OrganismProps } from '@/engine/organisms';
import { useRenewedOrganism } from '@/engine/use-renewed-organism';
import { refreshPage, useRefresh } from '@/navigation/refresh';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { CardConsumption } from './consumption-card';
import { ConsumptionGrid, titleMaxLines } from './consumption-grid';
import { OrgMyConsumption } from './record';

const CHANGE = 'MY_LINE_REFRESH_MY_CONSUMPTIONS_DATA';

/** What is left of the line's data, calls and messages. */
export function OrgCardConsumption({ json }: OrganismProps) {
  const { entity } = useRenewedOrganism(OrgMyConsumption, json, { on: CHANGE, fields: ['items'] });
  // The line's banners depend on what is left.
  useRefresh(CHANGE, () => refreshPage('MY_LINE_REFRESH_BANNER'));
  const { sectionTitle, seeAll, items = [] } = entity ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <ConsumptionGrid>
        {each(items, (item) => (
          <CardConsumption {...item} titleMaxLines={titleMaxLines()} />
        ))}
      </ConsumptionGrid>
    </OrganismSection>
  );
}
