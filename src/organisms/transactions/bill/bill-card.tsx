import { isBlank, plainText } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { BasicDivider } from '@/design/layout/divider';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicTag } from '@/design/text/tag';
import { BasicRichText, BasicText } from '@/design/text/text';
import { type Bills, isPayable } from '@/entities/bills';
import { S } from '@/l10n/texts';
import styles from './bill-card.module.css';

type Props = {
  bill: Bills;
  /** The payment's state in words. */
  tag: string;
  isSelected: boolean;
  onSelected: (isSelected: boolean) => void;
  onView: () => void;
  onDownload: () => void;
  onShare: () => void;
};

/** One bill: what it asks for, until when, and what can be done with it. */
export function OrgCardBills({ bill, tag, isSelected, onSelected, onView, onDownload, onShare }: Props) {
  const { title, thumbnail, state, dueDate, remainingDays, expired, amount } = bill;
  const hasDaysLeft = state === 'UNPAID' && !isBlank(remainingDays);
  // Bills of one kind have one title.
  const details = [title, amount?.value, amount?.currency, dueDate];
  const name = details.flatMap((text) => (isBlank(text) ? [] : plainText(text))).join(' ');
  return (
    <article className={styles.card} aria-label={name}>
      <div className={styles.line}>
        <BasicThumbnail
          type="iconWithoutSquare"
          asset={thumbnail?.value || 'atom_secondaryicon_billamount.svg'}
        />
        <BasicText as="h2" textType="titleSmall" text={title} maxLines={1} className={styles.wide} />
        <BasicTag
          text={tag}
          color={state === 'PAID' ? 'var(--success-container)' : 'var(--error-container)'}
          textColor={state === 'PAID' ? 'var(--on-success-container)' : 'var(--on-error-container)'}
        />
      </div>
      <BasicDivider height={1} />
      <div className={styles.line}>
        <BasicText textType="bodySmall" text={S.label_due_date} maxLines={1} className={styles.wide} />
        <BasicRichText
          textType="bodySmall"
          text={hasDaysLeft && dueDate ? `${dueDate} -` : dueDate}
          color="var(--on-surface-variant)"
          secondTextType="bodySmall"
          secondText={hasDaysLeft ? remainingDays : ''}
          secondColor={expired ? 'var(--error)' : 'var(--success)'}
        />
      </div>
      <BasicDivider height={1} />
      <div className={styles.line}>
        <BasicButton buttonType="text" buttonColor="secondary" label={S.label_view_bill} onPressed={onView} />
        <BasicIconButton
          icon="atom_primaryicon_download_outlined.svg"
          label={S.label_download_bill}
          onPressed={onDownload}
        />
        <div className={styles.amount}>
          <BasicRichText
            textAlign="end"
            textType="titleMedium"
            text={amount?.value || '-'}
            secondTextType="labelSmall"
            secondText={amount?.currency}
            color="var(--primary-text)"
          />
          {isPayable(bill) ? (
            <input
              type="checkbox"
              className={styles.box}
              aria-label={`${S.label_select} ${name}`}
              checked={isSelected}
              onChange={() => onSelected(!isSelected)}
            />
          ) : (
            <BasicIconButton
              icon="atom_primaryicon_share.svg"
              label={S.label_share_bill}
              onPressed={onShare}
            />
          )}
        </div>
      </div>
    </article>
  );
}
