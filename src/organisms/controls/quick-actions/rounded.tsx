import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgQuickActionsEntity } from './record';
import { Tiles } from './tiles';

/** Services on round tiles. */
export function OrgQuickActionsRounded({ json }: OrganismProps) {
  const { sectionTitle, seeAll, quickActions = [] } = useOrganism(OrgQuickActionsEntity, json) ?? {};
  if (!quickActions.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <Tiles
        items={quickActions}
        shape="circle"
        onTap={({ destinationModel, label }) =>
          destinationModel && openDestination(destinationModel, { title: label })
        }
      />
    </OrganismSection>
  );
}
