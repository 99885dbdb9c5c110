import { ok } from 'neverthrow';
import * as z from 'zod/mini';
import { perform } from '@/api/actions';
import { post } from '@/api/post';
import { sendOnce } from '@/api/send-once';
import { track } from '@/core/analytics';
import { isBlank, plainText } from '@/core/text';
import { plainSigns } from '@/core/typed-text';
import { PagedList } from '@/engine/paged-list';
import { type JsonMap, jsonMap, opt, rows } from '@/entities/codecs';
import { BodyRatingReview, type RatingModel } from '@/entities/reviews';
import { asTyped, ItemReview } from '@/organisms/offers/reviews/record';

export const ratingBodyOf = (body: JsonMap = {}): BodyRatingReview =>
  BodyRatingReview.safeParse(body).data ?? {};

const PAGE_SIZE = 10;

/** The server finds them by their item. Where that isn't known, there are only those that it has sent along. */
export function reviewsOf(
  { action }: BodyRatingReview,
  known: ItemReview[] = [],
): PagedList<ItemReview | undefined> {
  const { entityId = '', entityType = '' } = action?.body?.request ?? {};
  return new PagedList({
    read: async ({ page }) =>
      known.length && isBlank(entityId)
        ? ok(page ? [] : known)
        : post(rows(opt(ItemReview)), '/common/reviews-all', {
            entityId,
            entityType,
            limit: PAGE_SIZE,
            offset: PAGE_SIZE * page,
          }),
    isLast: (received, { before }) => before.length + received.length < PAGE_SIZE,
  });
}

export interface Draft {
  pseudo: string;
  comment: string;
  note: number;
}

/** What the form begins with. A phone number is never offered as a nickname: everybody would read it. */
export function draftOf({ action }: BodyRatingReview): Draft {
  const { pseudo, text, note = 0 } = action?.body?.request ?? {};
  const name = plainText(asTyped(pseudo));
  const isNumber = /^[-\d\s()+./]*$/.test(plainSigns(name));
  return { pseudo: isNumber ? '' : name, comment: plainText(asTyped(text)), note };
}

/** Stars and nickname are needed wherever they are asked for, the comment only where the server says so. */
export const isComplete = (draft: Draft, { rating, nickName, comment }: RatingModel = {}): boolean =>
  (rating === 'DISABLED' || draft.note >= 1) &&
  (nickName === 'DISABLED' || !isBlank(draft.pseudo)) &&
  (comment !== 'REQUIRED' || !isBlank(draft.comment));

export function trackReview({ action }: BodyRatingReview, { note, comment }: Draft): void {
  const { entityId = '', itemName } = action?.body?.request ?? {};
  track('Item Rated', {
    organism_title: 'Marketplace',
    organism_type: 'org_sticked_buttons',
    rating_stars: note,
    review_text: comment,
    item_id: entityId,
    item_name: plainText(itemName),
  });
}

/** The form as the customer leaves it: so it opens the next time. */
export function filledIn(
  { action, ratingModel }: BodyRatingReview,
  { pseudo, comment, note }: Draft,
): JsonMap {
  const request = { ...action?.body?.request, pseudo, text: comment, note };
  return z.encode(BodyRatingReview, {
    ratingModel,
    action: { ...action, body: { ...action?.body, request } },
  });
}

export function addReview(form: BodyRatingReview, draft: Draft) {
  const { path = '', body } = Object(filledIn(form, draft).action);
  return perform(jsonMap, path, body, { guests: true, send: sendOnce });
}
