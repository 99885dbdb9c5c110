import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { BasicRichText, BasicText } from '@/design/text/text';
import type { OrganismProps } from '@/engine/organisms';
import { loadsItself, useBlockData } from '@/engine/use-block-data';
import type { CardItemEntity } from '@/entities/cards';
import type { RichTextEntity } from '@/entities/text-entity';
import { openDestination } from '@/navigation/destinations';
import { each } from '@/organisms/shared/each';
import { FailedBlock } from '@/organisms/shared/failed-block';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgUsageDetailsEntity } from './record';
import { OrgUsageDetailsListLoader } from './skeleton';
import styles from './usage-details.module.css';

const PLAN = { ...loadsItself(OrgUsageDetailsEntity), money: 'items' } as const;

/** What is left of one allowance, over what it is made of. */
export function OrgUsageDetailsList({ json }: OrganismProps) {
  const { entity, isAsking, hasFailed, ask } = useBlockData(OrgUsageDetailsEntity, json, PLAN);
  if (isAsking) return <OrgUsageDetailsListLoader />;
  if (hasFailed || !entity) return <FailedBlock onTap={() => ask()} />;

  const { thumbnail, title, richText, items = [] } = entity;
  return (
    <OrganismSection>
      <div className={styles.header}>
        {thumbnail && !isBlank(thumbnail.value) && <Icon name={thumbnail.value} />}
        <div className={styles.texts}>
          {title && !isBlank(title.text) && <BasicText as="h2" textType="titleCustom1" text={title.text} />}
        </div>
        <Figure {...richText} />
      </div>
      {each(items, (item) => (
        <Row {...item} />
      ))}
    </OrganismSection>
  );
}

const Figure = ({ first, second }: Partial<RichTextEntity>) => (
  <BasicRichText
    textType="headlineSmallCustom1"
    text={first?.text}
    secondTextType="labelSmall"
    secondText={second?.text}
  />
);

function Row({ thumbnail, richTitle, subtitle, molButton }: CardItemEntity) {
  const destination = molButton?.destinationModel;
  return (
    <Tappable className={styles.row} onTap={destination && (() => openDestination(destination))}>
      {thumbnail && !isBlank(thumbnail.value) && <Icon name={thumbnail.value} />}
      <span className={styles.texts}>
        {richTitle && <Figure {...richTitle} />}
        {subtitle && !isBlank(subtitle.text) && <BasicText textType="labelMedium" text={subtitle.text} />}
      </span>
      <Icon name="atom_primaryicon_right_outlined-1.svg" size={20} />
    </Tappable>
  );
}
