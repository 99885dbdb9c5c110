import { ThumbnailCard } from '@/design/cards/thumbnail-card';
import { useDark } from '@/design/foundation/theme';
import { Grid } from '@/design/layout/grid';
import { pictureOf } from '@/design/pictures/picture-of';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn, wayToTab } from '@/organisms/shared/taps';

/** Pictures in rows of four, or the way to where there is something. */
function OrgThumbnailCardsCarousel({ json, type }: OrganismProps & { type: 'circle' | 'square' }) {
  useDark();
  const entity = useOrganism(OrgCardCover, json);
  const { sectionTitle, seeAll, items = [], destinationModel } = entity ?? {};
  if (entity && showsEmptyState(entity)) {
    return <EmptyBlock {...entity} onPressed={wayToTab({ index: destinationModel?.index ?? 0 })} />;
  }
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <Grid columns={4} itemHeight="0px" rowGap="calc(16 * var(--h))" columnGap="calc(8 * var(--w))">
        {each(items, (item) => {
          const { imageUrl, icon } = pictureOf(item.thumbnail);
          return (
            <ThumbnailCard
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
