import { useState } from 'react';
import { messageOf } from '@/api/error-messages';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { messenger } from '@/design/feedback/messenger';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { BasicInput } from '@/design/inputs/input';
import { CommonScaffold } from '@/design/page/page-frame';
import { ReviewRating } from '@/design/text/review-rating';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import styles from './pages.module.css';
import { addReview, type Draft, draftOf, filledIn, isComplete, ratingBodyOf, trackReview } from './reviews';

export default function WriteReviewBottomSheet({
  data,
  onResult,
  close,
}: PageProps<'/WriteReviewBottomSheetPagePath'>) {
  const [form] = useState(() => ratingBodyOf(data.body));
  const [draft, setDraft] = useState(() => draftOf(form));
  const [error, setError] = useState<string>();
  const submit = useSubmission();
  const { nickName, rating, comment } = form.ratingModel ?? {};

  const change = (fields: Partial<Draft>) => {
    setDraft({ ...draft, ...fields });
    setError(undefined);
  };
  const save = () => {
    hideKeyboard();
    if (!form.action?.body?.request) {
      trackReview(form, draft);
      return setError(S.general_error);
    }
    return submit(
      () => {
        trackReview(form, draft);
        return addReview(form, draft);
      },
      (body) => {
        messenger.showSnackbar({ message: S.label_success_rating, sign: 'success', duration: 3000 });
        refreshPage(Signal.serviceReviewed, { body });
        onResult(filledIn(form, draft));
        close();
      },
      (failure) => setError(messageOf(failure)),
    );
  };

  return (
    <CommonScaffold
      bottomNavigationBar={
        <PageButtons>
          <BasicButton
            label={S.label_save}
            onPressed={isComplete(draft, form.ratingModel) ? save : undefined}
          />
        </PageButtons>
      }
    >
      <div className={styles.form}>
        <BasicText as="h1" textType="titleCustom1" text={S.label_write_review} maxLines={1} />
        {error && (
          <div role="alert">
            <BasicText as="p" textType="labelMedium" text={error} color="var(--error)" textAlign="center" />
          </div>
        )}
        {nickName !== 'DISABLED' && (
          <BasicInput
            labelText={S.label_nickname}
            hintText={S.label_nickname}
            value={draft.pseudo}
            onChanged={(pseudo) => change({ pseudo })}
            onSubmitted={hideKeyboard}
          />
        )}
        {rating !== 'DISABLED' && (
          <div className={styles.stars}>
            <BasicText textType="titleSmall" text={S.label_tap_stars_give_ratings} />
            <ReviewRating
              rating={draft.note}
              onChanged={(note) => change({ note })}
              label={S.label_tap_stars_give_ratings}
            />
            <BasicText textType="labelMedium" text={S.label_required_ratings} />
          </div>
        )}
        {comment !== 'DISABLED' && (
          <BasicInput
            labelText={S.label_write_review}
            hintText={S.label_write_review}
            value={draft.comment}
            onChanged={(typed) => change({ comment: typed })}
            maxLines={3}
          />
        )}
      </div>
    </CommonScaffold>
  );
}
