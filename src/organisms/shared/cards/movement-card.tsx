import type { ReactNode } from 'react';
import { Tappable } from '@/design/buttons/tappable';
import { isNullOrBlank } from '@/design/foundation/blank';
import { BasicDivider } from '@/design/layout/divider';
import { MolContentTextL } from '@/design/text/content-text';
import { BasicTag } from '@/design/text/tag';
import { BasicRichText, BasicText } from '@/design/text/text';
import type { Price } from '@/entities/price';
import styles from './movement-card.module.css';

type Props = {
  /** The name of a drawn picture. */
  icon?: string;
  /** Stands in small over the title: with whom, or when. */
  overLine?: string;
  title?: string;
  tag?: string;
  price?: Price;
  amountColor?: string;
  /** Beside the amount. */
  note?: string;
  /** In place of the note, which then stands under the title. */
  status?: ReactNode;
  onTap?: () => void;
};

/** One movement of money, or of what else an account counts. */
export function MovementCard({ icon, overLine, title, tag, price, note, status, onTap, ...look }: Props) {
  const { amountColor = 'var(--primary-text)' } = look;
  return (
    <Tappable className={`${styles.card} ${isNullOrBlank(tag) ? '' : styles.tagged}`} onTap={onTap}>
      <MolContentTextL
        icon={icon}
        subtitle={overLine}
        title={title}
        verticalMargin="0"
        trailing={
          !isNullOrBlank(tag) && <BasicTag tagType="medium" text={tag} color="#efe4ff" textColor="#444748" />
        }
      />
      {status && !isNullOrBlank(note) && <BasicText textType="labelMedium" text={note} maxLines={1} />}
      <BasicDivider height={1} />
      <div className={styles.amount}>
        <BasicRichText
          textType="titleMedium"
          text={price?.value ?? '-'}
          secondTextType="labelSmall"
          secondText={price?.currency}
          color={amountColor}
        />
        {status || <BasicText textType="labelMedium" text={note} maxLines={1} />}
      </div>
    </Tappable>
  );
}
