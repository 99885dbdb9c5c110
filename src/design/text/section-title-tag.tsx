import { isBlank } from '@/core/text';
import type { DestinationModel } from '@/entities/destination';
import type { ItemSectionTitleTag } from '@/entities/section';
import { Skeleton, TitleSkeleton } from '../feedback/skeleton';
import { BlockHeader } from '../layout/section-header';
import styles from './section-title-tag.module.css';
import { BasicTag } from './tag';

type Props = { item: ItemSectionTitleTag; onDestination: (destination: DestinationModel) => void };

/** The title of a part of a page, with a word in a tag under it. */
export function MolSectionTitleTag({ item, onDestination }: Props) {
  const { title, label, destination } = item;
  return (
    <div className={styles.section}>
      <BlockHeader
        sectionTitleType="iconButton"
        title={title}
        onTap={destination && (() => onDestination(destination))}
      />
      {!isBlank(label) && (
        <BasicTag text={label} color="var(--tertiary-container)" textColor="var(--on-tertiary-container)" />
      )}
    </div>
  );
}

export const MolSectionTitleTagLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <div className={styles.section}>
    {isBlank(sectionTitle) ? <TitleSkeleton /> : <BlockHeader title={sectionTitle} />}
    <Skeleton width="calc(50 * var(--w))" height="calc(8 * var(--h))" />
  </div>
);
