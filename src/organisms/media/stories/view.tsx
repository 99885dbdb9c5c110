import { SnapCarousel } from '@/design/layout/snap-carousel';
import { Story } from '@/design/pictures/story';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { argumentsOf } from '@/entities/screen-arguments';
import { openDestination } from '@/navigation/destinations';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgListStoryEntity } from './record';

/** Stories side by side; each opens among all the others. */
export function OrgListStory({ json }: OrganismProps) {
  const { items: listStories = [], destinationModel: page } = useOrganism(OrgListStoryEntity, json) ?? {};
  if (!listStories.length) return null;
  return (
    <OrganismSection wide>
      <SnapCarousel>
        {each(listStories, ({ title, thumbnail, destinationModel }, index) => (
          <Story
            title={title}
            imageUrl={thumbnail?.value}
            onTap={
              page &&
              (() =>
                openDestination(destinationModel ?? {}, {
                  ...argumentsOf(page),
                  body: { index, listStories },
                }))
            }
          />
        ))}
      </SnapCarousel>
    </OrganismSection>
  );
}
