import { customBodyOf } from '@/api/custom-screens-body';
import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import type { OrganismProps } from '@/engine/organisms';
import { loadsItself, useBlockData } from '@/engine/use-block-data';
import type { CardItemEntity } from '@/entities/cards';
import { openDestination } from '@/navigation/destinations';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { FailedBlock } from '@/organisms/shared/failed-block';
import { OrganismSection } from '@/organisms/shared/organism-section';
import styles from './line-summary.module.css';
import { OrgSectionInfoMyLineEntity } from './record';
import { OrgSectionInfoMyLineLoader } from './skeleton';

const PLAN = {
  ...loadsItself(OrgSectionInfoMyLineEntity, {
    more: ({ screenName }) => (screenName ? customBodyOf(screenName) : undefined),
  }),
  on: [Signal.lineChanged, Signal.lineConsumptions],
  money: 'items',
} as const;

/** What is left on the line, at a glance. It takes no room where that can't be had, unless it has just changed. */
export function OrgSectionInfoMyLine({ json }: OrganismProps) {
  const { entity, isAsking, hasFailed, isInDoubt, ask } = useBlockData(
    OrgSectionInfoMyLineEntity,
    json,
    PLAN,
  );
  if (isAsking) return <OrgSectionInfoMyLineLoader />;
  if (hasFailed && isInDoubt) return <FailedBlock sectionTitle={entity?.title?.text} onTap={() => ask()} />;
  if (hasFailed || !entity) return null;

  const destination = entity.molButton?.destinationModel;
  return (
    <OrganismSection sectionTitle={entity.title?.text}>
      <Tappable className={styles.card} onTap={destination && (() => openDestination(destination))}>
        <span className={styles.tiles}>
          {each(entity.items ?? [], (item) => (
            <MolUsageInfoTile {...item} />
          ))}
        </span>
        <Icon name="atom_primaryicon_right_outlined-1.svg" size={20} />
      </Tappable>
    </OrganismSection>
  );
}

const MolUsageInfoTile = ({
  label,
  thumbnail,
  thumbnailBorderColor,
  thumbnailBackgroundColor,
}: CardItemEntity) => (
  <span className={styles.tile}>
    <span className={styles.ring} style={{ borderColor: thumbnailBorderColor }}>
      {thumbnail && !isBlank(thumbnail.value) && (
        <span className={styles.disc} style={{ background: thumbnailBackgroundColor }}>
          <Icon name={thumbnail.value} size={18} />
        </span>
      )}
    </span>
    <BasicText textType="labelMedium" text={label?.text} />
  </span>
);
