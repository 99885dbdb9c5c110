import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '../organism-section';
import { OrgContentTextLExpandable } from './expandable-row';
import { OrgCardLExpandable } from './record';

export function OrgListContentTextLExpandable({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgCardLExpandable, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
        <OrgContentTextLExpandable key={index} item={item} />
      ))}
    </OrganismSection>
  );
}
