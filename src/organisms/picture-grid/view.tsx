import { Grid } from '@/design/grid';
import { pictureOf } from '@/design/picture-of';
import { useDark } from '@/design/theme';
import { MolThumbnailCard } from '@/design/thumbnail-card';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { OrgCardCover } from '../card-list-record';
import { each } from '../each';
import { OrgEmptyPage } from '../empty/empty-page';
import { OrganismSection } from '../organism-section';
import { tapOn, wayToTab } from '../taps';

/** Pictures in rows of four, or the way to where there is something. */
function OrgThumbnailCardsCarousel({ json, type }: OrganismProps & { type: 'circle' | 'square' }) {
  useDark();
  const entity = useOrganism(OrgCardCover, json);
  const { sectionTitle, seeAll, items = [], destinationModel } = entity ?? {};
  if (entity && showsEmptyState(entity)) {
    return <OrgEmptyPage {...entity} onPressed={wayToTab({ index: destinationModel?.index ?? 0 })} />;
  }
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <Grid columns={4} itemHeight="0px" rowGap="calc(16 * var(--h))" columnGap="calc(8 * var(--w))">
        {each(items, (item) => {
          const { imageUrl, icon } = pictureOf(item.thumbnail);
          return (
            <MolThumbnailCard
              type={type}
              size={56}
              circleColor="var(--surface-variant)"
              imageUrl={imageUrl}
              placeholder={icon}
              label={item.title}
              onTap={tapOn(item, item.label)}
            />
          );
        })}
      </Grid>
    </OrganismSection>
  );
}

export const OrgCardMGrid = (props: OrganismProps) => <OrgThumbnailCardsCarousel {...props} type="square" />;
export const OrgCardMGridCircle = (props: OrganismProps) => (
  <OrgThumbnailCardsCarousel {...props} type="circle" />
);
