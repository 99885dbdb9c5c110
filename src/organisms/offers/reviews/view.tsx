import { use } from 'react';
import { isBlank } from '@/core/text';
import { type OrganismProps, PageParams, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { navigateByName } from '@/navigation/navigate';
import { each } from '@/organisms/shared/each';
import { OrgCardRating } from './rating-card';
import { OrgRatingReviewEntity, reviewsAbout } from './record';
import { ReviewCard } from './review-card';

/** What customers think of a service: its stars, and their latest reviews. */
export function OrgRatingReview({ json }: OrganismProps) {
  const entity = useOrganism(OrgRatingReviewEntity, json);
  const page = use(PageParams);
  if (!entity?.activeReview) return null;
  const { section1: summary, section2 } = entity;
  const form = summary?.destinationModel;
  const canWrite = summary?.canReview && !isBlank(form?.routeName);
  return (
    <>
      {summary && (
        <OrgCardRating
          {...summary}
          onWrite={canWrite && form ? () => openDestination(form) : undefined}
          onSeeAll={() => navigateByName('/AllRatingReviewPagePath', reviewsAbout(page, entity))}
        />
      )}
      {each(section2?.items ?? [], (review) => (
        <ReviewCard review={review} />
      ))}
    </>
  );
}
