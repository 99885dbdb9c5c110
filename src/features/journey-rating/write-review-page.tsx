import { useState } from 'react';
import { perform } from '@/api/actions';
import { messageOf } from '@/api/error-messages';
import { sendOnce } from '@/api/send-once';
import { track } from '@/core/analytics';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { messenger } from '@/design/feedback/messenger';
import { BasicInput } from '@/design/inputs/input';
import { CommonAppBar, CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { ReviewRating } from '@/design/text/review-rating';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import { jsonMap, vitalOr } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import styles from './write-review-page.module.css';

const LONGEST_COMMENT = 350;

const trackTap = (event: string, more?: object) =>
  track(event, { organism_title: 'Rate your journey', organism_type: 'org_sticked_buttons', ...more });

async function addRating(rating: number, comment: string, actionType: string) {
  trackTap('Send Rating Button Clicked', { stars: rating });
  const body = { rating, comment, actionType };
  const answer = await perform(vitalOr(jsonMap, {}), '/common/ratings/add-rating', body, {
    guests: true,
    send: sendOnce,
  });
  trackTap('Rating Status Delivered', { stars: rating, request_status: answer.isOk() ? 'Success' : 'Echec' });
  return answer;
}

/** Asks how an operation went. `entityType` names the operation. */
export default function WriteReviewPage({ data, close }: PageProps<'/WriteReviewScrenPagePath'>) {
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const submit = useSubmission();

  const send = () =>
    submit(
      () => addRating(rating, comment, data.entityType ?? ''),
      () => {
        messenger.showSuccessSnackbar(S.label_success_voice_costumer);
        close();
      },
      // The page stays, with the comment: the customer may send it again, or skip.
      (failure) => messenger.showErrorSnackbar(messageOf(failure), { closable: true }),
    );
  const skip = () => {
    trackTap('Skip Rating Button Clicked');
    close();
  };
  return (
    <CommonScaffold
      appBar={<CommonAppBar leadingButton />}
      bottomNavigationBar={
        <PageButtons>
          <BasicButton label={S.label_send} onPressed={rating ? send : undefined} />
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={S.label_remind_me_later}
            onPressed={skip}
          />
        </PageButtons>
      }
    >
      <CommonAppBarSliver title={S.title_rate} />
      <div className={styles.page}>
        <Icon name="atom_illustration_survey.svg" size={140} />
        <BasicText as="h2" textType="titleCustom1" text={S.subTitle_rate} />
        <BasicText as="p" textType="bodyMedium" text={S.label_description_rate} />
        <BasicText as="p" textType="titleSmall" text={S.label_tap_stars_give_ratings} />
        <div>
          <ReviewRating rating={rating} onChanged={setRating} label={S.label_tap_stars_give_ratings} />
          <div className={styles.scale}>
            <BasicText textType="labelMedium" text={S.label_poor} />
            <BasicText textType="labelMedium" text={S.label_excellent} />
          </div>
        </div>
        <div className={styles.comment}>
          <BasicInput
            labelText={S.label_rate}
            value={comment}
            onChanged={setComment}
            inputFormatters={[(typed) => typed.slice(0, LONGEST_COMMENT)]}
            maxLines={3}
          />
          <BasicText textType="labelMedium" text={S.label_enter_characters(comment.length)} />
        </div>
      </div>
    </CommonScaffold>
  );
}
