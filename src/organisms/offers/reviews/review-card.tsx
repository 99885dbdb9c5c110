import { isBlank, plainText } from '@/core/text';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { ExpandableDescription } from '@/design/text/expandable-description';
import { RatingStars } from '@/design/text/review-rating';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import styles from './cards.module.css';
import { asTyped, type ItemReview } from './record';

/** One customer's review, with the operator's reply. */
export function ReviewCard({ review }: { review: ItemReview }) {
  const { pseudo, note, date, text, adminResponse, reviewStatus } = review;
  const name = asTyped(pseudo);
  const [initial = '#'] = plainText(name).trim().toUpperCase();
  const isPending = reviewStatus === 'PENDING';
  const isRejected = reviewStatus === 'UNPUBLISHED';
  return (
    <article className={`${styles.review} ${isPending || isRejected ? styles.unpublished : ''}`}>
      <header className={styles.header}>
        <BasicThumbnail type="lettersCircle" letters={initial} size={40} />
        <div className={styles.author}>
          <BasicText textType="titleSmall" text={name} />
          <div className={styles.rating}>
            <RatingStars rating={note ?? 0} size={12} />
            <BasicText textType="labelMedium" text={date} />
          </div>
        </div>
        {isPending && <BasicTag text={S.label_status_pending} color="#ffcc00" textColor="#000" />}
        {isRejected && (
          <BasicTag text={S.label_status_rejected} color="var(--error)" textColor="var(--on-error)" />
        )}
      </header>
      {!isBlank(text) && <ExpandableDescription description={asTyped(text)} buttonColor="secondary" />}
      {!isBlank(adminResponse) && (
        <div className={styles.reply}>
          <BasicText textType="titleSmall" text={S.label_username_review_admin} />
          <ExpandableDescription description={adminResponse} buttonColor="secondary" />
        </div>
      )}
    </article>
  );
}
