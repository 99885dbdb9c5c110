import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { CardImageCover } from '@/organisms/shared/cards/card-image-cover';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn, wayToTab } from '@/organisms/shared/taps';
import { TwoColumns } from '@/organisms/shared/two-columns';

function CoverGrid({ entity, areCategories }: { entity: OrgCardCover; areCategories?: boolean }) {
  const { sectionTitle, seeAll, items = [] } = entity;
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <TwoColumns itemHeight="0px">
        {each(items, (item) => (
          <CardImageCover
            thumbnailType={areCategories ? undefined : 'imageSquare'}
            title={item.title}
            subTitle={item.subTitle}
            coverUrl={item.cover?.value}
            thumbnailUrl={areCategories ? undefined : item.thumbnail?.value}
            onTap={tapOn(item, item.label ?? item.title)}
          />
        ))}
      </TwoColumns>
    </OrganismSection>
  );
}

export function OrgListCardCover({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  if (!entity) return null;
  const { seeAll, destinationModel } = entity;
  if (showsEmptyState(entity)) return <EmptyBlock {...entity} onPressed={wayToTab(destinationModel)} />;
  // Here a label alone is enough for the link.
  return <CoverGrid entity={{ ...entity, seeAll: seeAll && { ...seeAll, show: true } }} />;
}

export function OrgListCardCoverCategories({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  return entity && <CoverGrid entity={entity} areCategories />;
}
