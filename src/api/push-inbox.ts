import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { intFromString, type JsonMap, opt, stringToMap, text } from '@/entities/codecs';
import { call, post } from './post';
import { session } from './session';

/** A notification as the push service keeps it. */
export const PushInboxNotification = z.object({
  identifier: text,
  title: opt(text),
  body: opt(text),
  unread: z.boolean(),
  /** In milliseconds since 1970. */
  date: z.number(),
  /** What the operator sent along; JSON objects come as their text. */
  payload: z.record(z.string(), text),
});
export type PushInboxNotification = z.output<typeof PushInboxNotification>;

const InboxKey = z.object({ user: text, key: text });

/** The customer's newest notifications. The key to them is made by the gateway, for who is signed in alone. */
export async function getPushInbox(): Promise<Outcome<PushInboxNotification[]>> {
  const key = await call(InboxKey, {
    method: 'POST',
    path: `${location.origin}/inbox-key`,
    headers: { authorization: `Bearer ${session.token}` },
  });
  if (key.isErr()) return key.map(() => []);
  return post(z.array(PushInboxNotification), '/push-inbox', { ...key.value, limit: 100 });
}

const HOUR = 3_600_000;
const NINETY_DAYS = 90 * 24;

function lifespanOf(payload: JsonMap): number {
  const destination = typeof payload.destinationModel === 'string' && stringToMap(payload.destinationModel);
  if (!destination) return NINETY_DAYS;
  const { inbox_lifespan_hours: hours } = 'destinationModel' in destination ? destination : payload;
  return intFromString(hours) ?? NINETY_DAYS;
}

/** Whether a notification is still worth showing: it was sent, and its time isn't over. */
export function isBatchNotificationValid(
  { date, payload }: PushInboxNotification,
  now = Date.now(),
): boolean {
  const age = Math.trunc((now - date) / HOUR);
  return age >= 0 && age < lifespanOf(payload);
}

/** How many notifications the customer hasn't opened; 0 when nobody can tell. */
export async function getNotificationCounter(): Promise<number> {
  const inbox = await getPushInbox();
  return inbox
    .unwrapOr([])
    .filter((notification) => notification.unread && isBatchNotificationValid(notification)).length;
}
