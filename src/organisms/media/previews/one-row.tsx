import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { PreviewRow } from './preview-row';
import { OrgPreviewCardCarouselEntity } from './record';

export function OrgPreviewCardCarousel({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgPreviewCardCarouselEntity, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} wide>
      <PreviewRow title={sectionTitle} items={items} />
    </OrganismSection>
  );
}
