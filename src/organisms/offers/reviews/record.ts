import * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import { flag, integerText, type JsonMap, lenientEnum, opt, renamed, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { organismHead } from '@/entities/section';
import { Thumbnail } from '@/entities/thumbnail';

const ReviewStatusType = lenientEnum(['PENDING', 'UNPUBLISHED', 'PUBLISHED', ''], '');

export const ItemReview = z.object({
  reviewId: opt(text),
  thumbnail: opt(Thumbnail),
  pseudo: opt(text),
  /** The number of stars. */
  note: integerText,
  date: opt(text),
  text: opt(text),
  adminResponse: opt(text),
  reviewStatus: opt(ReviewStatusType),
});
export type ItemReview = z.output<typeof ItemReview>;

export const OrgRatingCard = renamed(
  z.object({
    ...organismHead,
    averageRating: opt(text),
    canReview: opt(flag),
    labelButton: opt(text),
    numbersOfReviews: opt(text),
    /** The review form. */
    destinationModel: opt(DestinationModel),
  }),
  { numbersOfReviews: 'NumbersOfReviews' },
);
export type OrgRatingCard = z.output<typeof OrgRatingCard>;

export const OrgRatingReviewEntity = z.object({
  organismName: opt(text),
  /** Nothing is shown without it. */
  activeReview: flag,
  section1: opt(OrgRatingCard),
  section2: opt(z.object({ organismName: opt(text), items: opt(z.array(ItemReview)) })),
});
export type OrgRatingReviewEntity = z.output<typeof OrgRatingReviewEntity>;

/** What a customer typed, with no tag left in it, whether or not a template has escaped it. */
export const asTyped = (text: string | undefined) => (isBlank(text) ? '' : text.replaceAll('<', '&lt;'));

/** All reviews go by the item that the review form names. Whoever gets no form has it from the page's own request. */
export function reviewsAbout(
  { itemId, entityType }: JsonMap,
  { section1, ...reviews }: OrgRatingReviewEntity,
): OrgRatingReviewEntity {
  const form = section1?.destinationModel;
  const body = form?.body?.action
    ? form.body
    : { action: { body: { request: { entityId: itemId, entityType } } } };
  return { ...reviews, section1: { ...section1, destinationModel: { ...form, body } } };
}
