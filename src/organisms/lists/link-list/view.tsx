import { ListItem } from '@/design/cards/list-item';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';

/** A plain list of places to go. */
export function OrgListItems({ json }: OrganismProps) {
  const { sectionTitle, seeAll, items = [] } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      {each(items, (item) => (
        <ListItem
          title={item.title}
          image={item.thumbnail?.value}
          mediaType={item.thumbnail?.type}
          onTap={tapOn(item, item.title)}
        />
      ))}
    </OrganismSection>
  );
}
