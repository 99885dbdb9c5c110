import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { BlockHeader } from '@/design/layout/section-header';
import { RatingStars } from '@/design/text/review-rating';
import { BasicText } from '@/design/text/text';
import { formatNumber } from '@/l10n/formats';
import { S } from '@/l10n/texts';
import styles from './cards.module.css';
import type { OrgRatingCard } from './record';

type Props = Pick<OrgRatingCard, 'sectionTitle' | 'averageRating' | 'numbersOfReviews' | 'labelButton'> & {
  /** Without it there is no button. */
  onWrite?: () => void;
  /** Without it there is no header. */
  onSeeAll?: () => void;
};

/** The average of a service's reviews, and the way to write one. */
export function OrgCardRating({ sectionTitle, averageRating, numbersOfReviews, ...more }: Props) {
  const rating = Number(averageRating?.replace(',', '.')) || 0;
  const { labelButton, onWrite, onSeeAll } = more;
  return (
    <section className={styles.summary}>
      {onSeeAll && <BlockHeader title={sectionTitle} seeAllLabel={S.label_btn_see_all} onTap={onSeeAll} />}
      <div>
        <div className={styles.rating}>
          <BasicText textType="headlineLarge" text={rating ? formatNumber(rating) : averageRating} />
          <RatingStars rating={rating} size={24} />
        </div>
        {!isBlank(numbersOfReviews) && (
          <BasicText textType="labelMedium" text={S.label_num_reviews(numbersOfReviews)} />
        )}
      </div>
      {onWrite && (
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={labelButton || S.label_write_review}
          onPressed={onWrite}
        />
      )}
    </section>
  );
}
