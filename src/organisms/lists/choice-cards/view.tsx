import { dequal } from 'dequal/lite';
import { useState } from 'react';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { TwoColumns } from '@/organisms/shared/two-columns';
import styles from './view.module.css';

type Props = OrganismProps & {
  onChosen: (item: ItemDataCardCover) => void;
  /** The choice stays marked, until a second tap takes it back. */
  keepsChoice?: boolean;
};

/** A page's first question, each answer on a card: for whom, which way. The page decides what follows. */
export function OrgCardContentSectionList({ json, onChosen, keepsChoice }: Props) {
  const [chosen, setChosen] = useState<ItemDataCardCover>();
  const { sectionTitle, seeAll, items = [] } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;

  const choose = (item: ItemDataCardCover) => {
    const { track: event } = item.destinationModel ?? {};
    track(event?.eventName ?? '', event?.properties);
    if (keepsChoice) setChosen(dequal(item, chosen) ? undefined : item);
    onChosen(item);
  };
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      <TwoColumns itemHeight="var(--content-selection-height)">
        {each(items, (item) => (
          <Choice
            item={item}
            isDimmed={!leadsOn(item) || (chosen !== undefined && !dequal(item, chosen))}
            onTap={leadsOn(item) ? () => choose(item) : undefined}
          />
        ))}
      </TwoColumns>
    </OrganismSection>
  );
}

function leadsOn({ destinationModel }: ItemDataCardCover): boolean {
  const { routeName, body = {} } = destinationModel ?? {};
  return !isBlank(routeName) && !('actionType' in body && isBlank(body.actionType as string));
}

type ChoiceProps = { item: ItemDataCardCover; isDimmed: boolean; onTap?: () => void };

const Choice = ({ item: { title, subTitle, thumbnail }, isDimmed, onTap }: ChoiceProps) => (
  <Tappable className={`${styles.choice} ${isDimmed ? styles.dimmed : ''}`} onTap={onTap}>
    <BasicThumbnail type="iconWithoutSquare" asset={thumbnail?.value} size={34} />
    <span className={styles.line} />
    <BasicText textType="labelSmall" text={title} color="var(--on-surface-variant)" />
    <BasicText textType="titleSmall" text={subTitle} maxLines={2} />
  </Tappable>
);
