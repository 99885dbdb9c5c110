import { isBlank, plainText } from '@/core/text';
import { ExpandableDescription } from '@/design/text/expandable-description';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgDescriptionEntity } from './record';

/** A text cut to its first lines until the customer wants more. */
export function OrgDescription({ json }: OrganismProps) {
  const { sectionTitle, description, destinationModel } = useOrganism(OrgDescriptionEntity, json) ?? {};
  if (isBlank(description)) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <ExpandableDescription description={plainText(description)} destination={destinationModel} />
    </OrganismSection>
  );
}
