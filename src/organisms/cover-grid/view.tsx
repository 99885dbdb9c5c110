import { Grid } from '@/design/grid';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { changeTabIndex } from '@/navigation/dashboard-tabs';
import { popToRoot } from '@/navigation/navigate';
import { OrgCardCover } from '../card-list-record';
import { CardImageCover } from '../cards/card-image-cover';
import { OrgEmptyPage } from '../empty/empty-page';
import { tapOn } from '../open-item';
import { OrganismSection } from '../organism-section';

function CoverGrid({ entity, areCategories }: { entity: OrgCardCover; areCategories?: boolean }) {
  const { sectionTitle, seeAll, items = [] } = entity;
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <Grid columns={2} itemHeight="0px" rowGap="calc(16 * var(--h))" columnGap="calc(16 * var(--w))">
        {items.map((item, index) => (
          <CardImageCover
            // biome-ignore lint/suspicious/noArrayIndexKey: a card is its place
            key={index}
            thumbnailType={areCategories ? undefined : 'imageSquare'}
            title={item.title}
            subTitle={item.subTitle}
            coverUrl={item.cover?.value}
            thumbnailUrl={areCategories ? undefined : item.thumbnail?.value}
            onTap={tapOn(item, item.label ?? item.title)}
          />
        ))}
      </Grid>
    </OrganismSection>
  );
}

export function OrgListCardCover({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  if (!entity) return null;
  const { seeAll, destinationModel } = entity;
  const tab = destinationModel?.index;
  if (showsEmptyState(entity)) {
    const showTab = () => {
      popToRoot();
      changeTabIndex(tab ?? 0);
    };
    return <OrgEmptyPage {...entity} onPressed={tab === undefined ? undefined : showTab} />;
  }
  // Here a label alone is enough for the link.
  return <CoverGrid entity={{ ...entity, seeAll: seeAll && { ...seeAll, show: true } }} />;
}

export function OrgListCardCoverCategories({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  return entity && <CoverGrid entity={entity} areCategories />;
}
