import { Tappable } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { openDestination } from '@/navigation/destinations';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { TwoColumns } from '@/organisms/shared/two-columns';
import { TILE_HEIGHT } from './skeleton';
import styles from './view.module.css';

/** Two large cards to a row. */
export function OrgContentCardGeneric({ json }: OrganismProps) {
  const { items = [] } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection>
      <TwoColumns itemHeight={TILE_HEIGHT}>
        {each(items, (item) => (
          <CardContentGeneric item={item} />
        ))}
      </TwoColumns>
    </OrganismSection>
  );
}

const CardContentGeneric = ({ item }: { item: ItemDataCardCover }) => {
  const { title, subTitle, thumbnail, destinationModel } = item;
  return (
    <Tappable className={styles.card} onTap={destinationModel && (() => openDestination(destinationModel))}>
      <span className={styles.head}>
        <Icon name={thumbnail?.value ?? ''} size={34} />
        <Icon name="atom_primaryicon_right_filled1.svg" />
      </span>
      <BasicText textType="titleMedium" text={title} color="var(--secondary)" maxLines={2} />
      <BasicText textType="titleCustom1" text={subTitle} />
    </Tappable>
  );
};
