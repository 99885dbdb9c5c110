import { CategoryChips } from '@/design/buttons/category-chips';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { OrgSectionCategoryEntity } from './record';

/** The ways into a catalogue. */
export function OrgSectionCategory({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgSectionCategoryEntity, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <CategoryChips items={items} onSelected={(item) => tapOn(item, item.label)?.()} />
    </OrganismSection>
  );
}
