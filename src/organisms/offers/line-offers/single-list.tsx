import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { wayToTab } from '@/organisms/shared/taps';
import { InformationCards } from './information-card';
import { OrgSectionCardSInfo } from './record';

/** One group of offers, or a word on why there are none. */
export function OrgCardSInformationSingleList({ json }: OrganismProps) {
  const entity = useOrganism(OrgSectionCardSInfo, json);
  if (!entity) return null;
  const { title, message, label, sectionTitle, seeAll, items = [], destinationModel } = entity;
  if (showsEmptyState(entity)) {
    const thumbnail = { value: 'cat.json' };
    return <EmptyBlock {...{ title, message, label, thumbnail }} onPressed={wayToTab(destinationModel)} />;
  }
  if (!items.length) return null;
  const destination = seeAll?.destination && { ...seeAll.destination, title: sectionTitle };
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll && { ...seeAll, destination }}>
      <InformationCards items={items} itemHeight="var(--card-info-s-single-list-height)" isIconOnly />
    </OrganismSection>
  );
}
