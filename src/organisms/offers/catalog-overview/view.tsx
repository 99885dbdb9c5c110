import { type ComponentType, useMemo } from 'react';
import { OrganismList } from '@/engine/organism-list';
import type { OrganismProps } from '@/engine/organisms';
import { isMap } from '@/entities/codecs';
import {
  CardMediaLargeCarousel,
  CarouselCardSmallWithoutThumbnail,
  OrgCarouselCardCoverLarge,
} from '@/organisms/media/card-carousels/carousels';
import { OrgCardDescriptionMusic } from './music';

const Documents = ({ json }: OrganismProps) => (
  <OrganismList
    organisms={{ documents: { ...json, organismName: 'org_list_details_l_purchaseslist_documents' } }}
  />
);

const sections: Record<string, ComponentType<OrganismProps>> = {
  section1: CarouselCardSmallWithoutThumbnail,
  section2: CardMediaLargeCarousel,
  section3: OrgCardDescriptionMusic,
  section4: Documents,
  section5: OrgCarouselCardCoverLarge,
};

/** A section is its list alone: no link leads on from its title. */
function Bare({ Section, json }: OrganismProps & { Section: ComponentType<OrganismProps> }) {
  const bare = useMemo(() => {
    const { organismName, sectionTitle, checkEmpty, isEmpty, items } = json;
    return { organismName, sectionTitle, checkEmpty, isEmpty, items };
  }, [json]);
  return <Section json={bare} />;
}

/** What a catalogue has of each kind. */
export const OrgCatalogOverview = ({ json }: OrganismProps) =>
  Object.entries(sections).map(([name, Section]) => {
    const section = json[name];
    return isMap(section) && <Bare key={name} Section={Section} json={section} />;
  });
