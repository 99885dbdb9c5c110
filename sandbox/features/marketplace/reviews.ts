/*
 * Keeps one list of reviews, seeded from the catalogue, and serves it as a summary for an item, as
 * a paged list and through an endpoint that writes to it. Both reads and the search for a
 * customer's own review go through seenBy, which hides what waits for moderation from everyone but
 * its author. Writing changes the customer's pending review of that item if there is one, so a
 * customer has at most one per item. Pending reviews stay out of the average and the count.
 */
import { randomUUID } from 'node:crypto';
import type * as z from 'zod/mini';
import type { ItemReview, OrgRatingReviewEntity } from '@/organisms/offers/reviews/record';
import { daysAgo } from '../../kit/days';
import { type Call, endpoint, openEndpoint, refuse, type Said } from '../../kit/kit';
import { sharedSlice } from '../../operator/customers';
import { page } from '../../samples/sample';
import { allItems, dateIn, type Item, itemAmong } from './catalogue';

/**
 * Whether author is set decides the status: the seeded reviews have none and count as published,
 * those written through the endpoint carry the customer's msisdn and are pending.
 */
interface Review {
  id: string;
  itemId: string;
  pseudo: string;
  note: number;
  text: Said;
  at: Date;
  reply?: Said;
  /** Of a review that waits for its moderation: only its author sees it. */
  author?: string;
}

/**
 * Split at the spaces, so a name can't contain one. The number of names caps the reviews seeded
 * for an item.
 */
const NAMES =
  'Mariam Serge Adjoua Koffi Salif Nadia Yao Aminata Didier Leïla Moussa Grâce Ibrahim Chantal Karim Affoué Bakary Inès Konan Rokia Hervé Samira Lassina';

const OPINIONS: [note: number, text: Said, reply?: Said][] = [
  [
    5,
    {
      fr: 'Exactement ce que je cherchais !',
      en: 'Just what I was looking for!',
      ar: 'هذا ما كنت أبحث عنه!',
    },
  ],
  [
    3,
    { fr: 'Bien, mais parfois lent.', en: 'Good, but slow at times.', ar: 'جيد لكنه بطيء أحيانًا.' },
    { fr: 'Merci, nous y travaillons.', en: 'Thank you, we are on it.', ar: 'شكرًا، نعمل على ذلك.' },
  ],
  [
    5,
    { fr: 'Toute la famille en profite.', en: 'The whole family enjoys it.', ar: 'العائلة كلها تستفيد منه.' },
  ],
  [4, { fr: 'Bon rapport qualité-prix.', en: 'Good value for money.', ar: 'جودة جيدة مقابل السعر.' }],
  [
    4,
    {
      fr: 'Simple, et sans mauvaise surprise.',
      en: 'Simple, with no bad surprises.',
      ar: 'بسيط وبلا مفاجآت.',
    },
  ],
];

/** The newest first. */
const reviews = sharedSlice((): Review[] =>
  allItems().flatMap(({ id: itemId }, place) =>
    NAMES.split(' ')
      .slice(0, itemId === 'service-music' ? undefined : 2 + (place % 4))
      .map((pseudo, index) => {
        // Adding the place makes neighbouring items start at different opinions: place 3 gets five
        // reviews, with opinions 3, 4, 0, 1 and 2. The modulo keeps the index inside the list,
        // which is what the cast relies on.
        const [note, text, reply] = OPINIONS[(place + index) % OPINIONS.length] as (typeof OPINIONS)[number];
        // 2, 5, 8 days and so on: a higher index is older, which keeps the order within an item.
        // Across items the dates start over, so readers filter by item first.
        const at = daysAgo(2 + 3 * index);
        return { id: `${itemId}-${index}`, itemId, pseudo, note, text, at, reply };
      }),
  ),
);

/**
 * A published review has an undefined author and matches the first entry. For a guest the second
 * entry is undefined too, so pending reviews stay hidden.
 */
const seenBy = ({ customer }: Call, itemId: unknown) =>
  reviews().filter(
    (review) => review.itemId === itemId && [undefined, customer?.msisdn].includes(review.author),
  );

const rowOf = (
  { say }: Call,
  { id, pseudo, note, text, at, reply, author }: Review,
): z.input<typeof ItemReview> => ({
  reviewId: id,
  pseudo,
  note: String(note),
  text: say(text),
  date: say(dateIn(at, { dateStyle: 'long' })),
  adminResponse: reply && say(reply),
  reviewStatus: author ? 'PENDING' : 'PUBLISHED',
});

/**
 * The average divides by the number of published reviews, so it relies on the seeding, which gives
 * an item at least two. Notes 5 and 3 give "4.0".
 */
export function ratingsOf(
  call: Call,
  { id, entityType, title }: Item,
): z.input<typeof OrgRatingReviewEntity> {
  const { say, customer } = call;
  const seen = seenBy(call, id);
  const published = seen.filter(({ author }) => !author);
  const own = seen.find(({ author }) => author);
  // Comes back as the request of /common/reviews, prefilled with the pending review if there is
  // one. An empty first name falls through to the msisdn because of the ||.
  const request = {
    entityId: id,
    entityType,
    itemName: say(title),
    reviewId: own?.id,
    pseudo: own?.pseudo ?? (customer?.firstName || customer?.msisdn),
    text: own && say(own.text),
    note: own?.note,
  };
  return {
    activeReview: 'true',
    section1: {
      sectionTitle: say({ fr: 'Notes et avis', en: 'Ratings and reviews', ar: 'التقييمات والتعليقات' }),
      averageRating: (published.reduce((sum, { note }) => sum + note, 0) / published.length).toFixed(1),
      NumbersOfReviews: String(published.length),
      canReview: Boolean(customer),
      labelButton: say(
        own
          ? { fr: 'Modifier mon avis', en: 'Edit my review', ar: 'تعديل تعليقي' }
          : { fr: 'Donner mon avis', en: 'Write a review', ar: 'أضف تعليقك' },
      ),
      destinationModel: page('/WriteReviewBottomSheetPagePath', undefined, {
        body: {
          ratingModel: { nickName: 'REQUIRED', rating: 'REQUIRED', comment: 'OPTIONAL' },
          action: { path: '/common/reviews', body: { actionName: 'ADD_REVIEW', request } },
        },
      }),
    },
    section2: { items: seen.slice(0, 2).map((review) => rowOf(call, review)) },
  };
}

openEndpoint('/marketplace/ratings', (call) => ratingsOf(call, itemAmong(allItems(), call)));

openEndpoint('/common/reviews-all', (call) => {
  // Offset and limit may come as text: "10" and "10" give the reviews at 10 to 19. Without a limit
  // the end is NaN, which slice takes as 0, so the page is empty.
  const { entityId, offset, limit } = call.body;
  return seenBy(call, entityId)
    .slice(Number(offset), Number(offset) + Number(limit))
    .map((review) => rowOf(call, review));
});

const INCOMPLETE: Said = {
  fr: 'Un avis demande un pseudo et de 1 à 5 étoiles.',
  en: 'A review needs a nickname and 1 to 5 stars.',
  ar: 'يتطلب التعليق اسمًا مستعارًا ومن نجمة إلى خمس نجوم.',
};

endpoint('/common/reviews', (call) => {
  // Object() turns a missing request into an empty object, so the checks below answer instead of
  // the destructuring throwing.
  const { entityId, pseudo, note, text = '' } = Object(call.body.request);
  // itemAmong looks for body.itemId, while this request names it entityId, hence the rebuilt call.
  const { id: itemId } = itemAmong(allItems(), { ...call, body: { itemId: entityId } });
  // The test turns its argument into text, so 4 and "4" both pass, while 0, 4.5 and a missing note
  // don't.
  if (!pseudo || !/^[1-5]$/.test(note)) refuse(400, 400, call.say(INCOMPLETE));
  // What the customer wrote isn't translated, so the same text fills the three languages.
  const written = { pseudo, note: Number(note), text: { fr: text, en: text, ar: text }, at: new Date() };
  const own = seenBy(call, itemId).find(({ author }) => author);
  // Changed in place: the review keeps its id and its author, and so stays pending.
  if (own) Object.assign(own, written);
  else reviews().unshift({ ...written, id: randomUUID(), itemId, author: call.customer.msisdn });
  return { reviewStatus: 'PENDING' };
});
