import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgContentTextLExpandable } from './expandable-row';
import { OrgCardLExpandable } from './record';

export function OrgListContentTextLExpandable({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgCardLExpandable, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      {each(items, (item) => (
        <OrgContentTextLExpandable key={JSON.stringify(item)} item={item} />
      ))}
    </OrganismSection>
  );
}
