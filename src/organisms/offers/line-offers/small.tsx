import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { InformationCards } from './information-card';
import { OrgCardLInformationPassMix } from './record';
import { Sections } from './sections';

/** Offers for the line on small cards, in groups. */
export function OrgCardSInformationList({ json }: OrganismProps) {
  const { items = [] } = useOrganism(OrgCardLInformationPassMix, json) ?? {};
  return (
    <Sections sections={items}>
      {(cards) => <InformationCards items={cards} itemHeight="var(--card-info-s-height)" />}
    </Sections>
  );
}
