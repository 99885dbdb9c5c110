import * as z from 'zod/mini';
import { integerText, jsonMap, lenientEnum, opt, text } from './codecs';

const RatingModelType = lenientEnum(['OPTIONAL', 'REQUIRED', 'DISABLED', ''], '');

/** Which fields the review form offers. */
export const RatingModel = z.object({
  nickName: opt(RatingModelType),
  rating: opt(RatingModelType),
  comment: opt(RatingModelType),
});
export type RatingModel = z.output<typeof RatingModel>;

const RequestRatingReview = z.object({
  pseudo: opt(text),
  text: opt(text),
  /** The number of stars. */
  note: integerText,
  reviewId: opt(text),
  entityId: opt(text),
  entityType: opt(text),
  itemName: opt(text),
});

/** What is posted for a review. `trackreview` goes back to the server as it came. */
const Body = z.object({
  actionName: opt(text),
  request: opt(RequestRatingReview),
  trackreview: opt(z.object({ eventName: opt(text), properties: opt(jsonMap) })),
});

/** The body of the destination that leads to the review form. */
export const BodyRatingReview = z.object({
  ratingModel: opt(RatingModel),
  action: opt(z.object({ path: opt(text), body: opt(Body) })),
});
export type BodyRatingReview = z.output<typeof BodyRatingReview>;
