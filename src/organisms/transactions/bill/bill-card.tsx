import { isBlank, plainText } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { BasicDivider } from '@/design/layout/divider';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicTag } from '@/design/text/tag';
import { BasicRichText, BasicText } from '@/design/text/text';
import { type Bills, isPayable } from '@/entities/bills';
import { formatAmount } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import styles from './bill-card.module.css';

type Props = {
  bill: Bills;
  isSelected: boolean;
  onSelected: (isSelected: boolean) => void;
  onView: () => void;
  onDownload: () => void;
  onShare: () => void;
};

const SETTLED = { color: 'var(--success-container)', textColor: 'var(--on-success-container)' };
const DUE = { color: 'var(--error-container)', textColor: 'var(--on-error-container)' };

/** How much of it is paid, or what else the server says of it. */
function Status({ state, amount }: Bills) {
  if (state === 'PAID') return <BasicTag text={S.label_paid} {...SETTLED} />;
  if (state === 'UNPAID') return <BasicTag text={S.label_unpaid} {...DUE} />;
  if (state === 'PARTIALLY_PAID') {
    const left = formatAmount(amount?.value, amount?.currency);
    return <BasicTag text={`${S.label_left_to_pay} ${left}`} {...DUE} />;
  }
  return isBlank(state) ? null : <BasicTag text={state} color="var(--surface-variant)" />;
}

/** One bill: what it asks for, until when, and what can be done with it. */
export function OrgCardBills({ bill, isSelected, onSelected, onView, onDownload, onShare }: Props) {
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
        <BasicText as="h2" textType="titleSmall" text={title} className={styles.wide} />
        <Status {...bill} />
      </div>
      <BasicDivider height={1} />
      <div className={styles.line}>
        <BasicText textType="bodySmall" text={S.label_due_date} className={styles.wide} />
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
