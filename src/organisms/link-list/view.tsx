import { MolOrgListItem } from '@/design/list-item';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrgCardCover } from '../card-list-record';
import { each } from '../each';
import { OrganismSection } from '../organism-section';
import { tapOn } from '../taps';

/** A plain list of places to go. */
export function OrgListItems({ json }: OrganismProps) {
  const { sectionTitle, seeAll, items = [] } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      {each(items, (item) => (
        <MolOrgListItem
          title={item.title}
          image={item.thumbnail?.value}
          mediaType={item.thumbnail?.type}
          onTap={tapOn(item, item.title)}
        />
      ))}
    </OrganismSection>
  );
}
