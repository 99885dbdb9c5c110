import { StickyButtons } from '@/design/buttons/sticky-buttons';
import { MolCardDescriptionPartialButton } from '@/design/cards/card-description-partial-button';
import { MolSectionTitleTag } from '@/design/text/section-title-tag';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { ItemDataCardCover } from '@/entities/cards';
import { ItemSectionTitleTag } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';

export function SectionTitleTag({ json }: OrganismProps) {
  const item = useOrganism(ItemSectionTitleTag, json);
  return (
    item && <MolSectionTitleTag item={item} onDestination={(destination) => openDestination(destination)} />
  );
}

export function CardDescriptionPartialButton({ json }: OrganismProps) {
  const item = useOrganism(ItemDataCardCover, json);
  return (
    item && (
      <MolCardDescriptionPartialButton
        item={item}
        onDestination={(destination) => openDestination(destination)}
      />
    )
  );
}

export function StickedButtons({ json }: OrganismProps) {
  const item = useOrganism(ItemDataCardCover, json);
  return (
    item && (
      <StickyButtons
        item={item}
        onDestination={(destination, title) => openDestination(destination, { title })}
      />
    )
  );
}
