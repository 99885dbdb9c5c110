import { useLayoutEffect, useState } from 'react';
import { isBlank } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { MoreRows } from '@/engine/more-rows';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { navigateByName } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { OrgCardRating } from '@/organisms/offers/reviews/rating-card';
import { ReviewCard } from '@/organisms/offers/reviews/review-card';
import { each } from '@/organisms/shared/each';
import styles from './pages.module.css';
import { ratingBodyOf, reviewsOf } from './reviews';

export default function AllRatingReviewPage({ data, close }: PageProps<'/AllRatingReviewPagePath'>) {
  const { section1: summary } = data;
  const { routeName, body: given = {} } = summary?.destinationModel ?? {};
  const [body, setBody] = useState(given);
  const list = useOwnCubit(() => reviewsOf(ratingBodyOf(body), data.section2?.items));
  useLayoutEffect(() => void list.loadMore(), [list]);
  useRefresh(Signal.serviceReviewed, () => list.restart({ keepRows: 'always' }));
  const { rows, isEndReached, failure } = useCubit(list, (state) => state);
  const write = isBlank(routeName)
    ? undefined
    : () => navigateByName(routeName, { body }, { onResult: (sent) => setBody(sent as JsonMap) });

  return (
    <CommonScaffold appBar={<MainAppBar enableActionNotification={false} />}>
      <CommonAppBarSliver title={S.label_rating_reviews} />
      <OrgCardRating {...summary} onWrite={summary?.canReview === false ? undefined : write} />
      {rows.length || isEndReached ? (
        <div className={styles.reviews}>
          {each(rows, (review) => review && <ReviewCard review={review} />)}
          <MoreRows list={list} />
        </div>
      ) : (
        <div className={styles.noReviews}>
          {failure ? (
            <FailedPage
              failure={failure}
              buttonAction={list.loadMore}
              buttonSecondaryTitle={S.label_btn_back}
              buttonSecondaryAction={close}
            />
          ) : (
            <DefaultLoading />
          )}
        </div>
      )}
    </CommonScaffold>
  );
}
