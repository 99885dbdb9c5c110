import { useId, useState } from 'react';
import { isBlank } from '@/core/text';
import { useDark } from '@/design/foundation/theme';
import { BasicDivider } from '@/design/layout/divider';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { DetailRow, RowPicture } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import type { ItemListExpandable } from '@/entities/list-items';
import { each } from '@/organisms/shared/each';
import { tapOn } from '@/organisms/shared/taps';
import styles from './expandable-row.module.css';

/** Unfolds into its details; a row without any leads to a page of its own. */
export function OrgContentTextLExpandable({ item }: { item: ItemListExpandable }) {
  useDark();
  const { title, subTitle1, thumbnail, items: details = [] } = item;
  const [isOpen, setOpen] = useState(false);
  const id = useId();
  const closed = details.length
    ? 'atom_primaryicon_down_outlined-1.svg'
    : 'atom_primaryicon_right_outlined-1.svg';
  const onTap = details.length ? () => setOpen(!isOpen) : tapOn(item, title);
  return (
    <div>
      <button
        type="button"
        className={styles.row}
        disabled={!onTap}
        aria-expanded={details.length ? isOpen : undefined}
        aria-controls={details.length ? id : undefined}
        onClick={onTap}
      >
        <RowPicture {...pictureOf(thumbnail)} iconSize={20} />
        <span className={styles.texts}>
          {!isBlank(subTitle1) && <BasicText textType="labelMedium" text={subTitle1} />}
          <BasicText textType="titleSmall" text={title} />
        </span>
        {onTap && <Icon name={isOpen ? 'atom_primaryicon_up_outlined-1.svg' : closed} />}
      </button>
      <div id={id} className={styles.details} hidden={!isOpen}>
        {each(details, ({ key, value }) => (
          <DetailRow label={key} value={value} />
        ))}
      </div>
      <BasicDivider height={1} />
    </div>
  );
}
