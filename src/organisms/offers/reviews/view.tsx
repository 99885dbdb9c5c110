import { isBlank } from '@/core/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { navigateByName } from '@/navigation/navigate';
import { each } from '@/organisms/shared/each';
import { OrgCardRating } from './rating-card';
import { OrgRatingReviewEntity } from './record';
import { ReviewCard } from './review-card';

/** What customers think of a service: its stars, and their latest reviews. */
export function OrgRatingReview({ json }: OrganismProps) {
  const entity = useOrganism(OrgRatingReviewEntity, json);
  if (!entity?.activeReview) return null;
  const { section1: summary, section2 } = entity;
  const write = () => {
    const form = summary?.destinationModel;
    if (form && !isBlank(form.routeName)) openDestination(form);
  };
  return (
    <>
      {summary && (
        <OrgCardRating
          {...summary}
          onWrite={summary.canReview ? write : undefined}
          onSeeAll={() => navigateByName('/AllRatingReviewPagePath', entity)}
        />
      )}
      {each(section2?.items ?? [], (review) => (
        <ReviewCard review={review} />
      ))}
    </>
  );
}
