import { ok } from 'neverthrow';
import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { intFromString, type JsonMap, opt, optOr, stringToMap, text, vital } from '@/entities/codecs';
import { askGateway } from './account';
import { session } from './session';

/** A notification as the push service keeps it. */
export const PushInboxNotification = z.object({
  identifier: text,
  title: opt(text),
  body: opt(text),
  unread: optOr(z.boolean(), false),
  /** In milliseconds since 1970. */
  date: optOr(z.number(), 0),
  /** What the operator sent along; JSON objects come as their text. */
  payload: optOr(z.record(z.string(), opt(text)), {}),
});
export type PushInboxNotification = z.output<typeof PushInboxNotification>;

/** The push service is reached through the gateway, which signs for the customer. */
export const askPushService = <Schema extends z.ZodMiniType>(
  schema: Schema,
  path: string,
  body: object = {},
) => askGateway(schema, `/push${path}`, body);

/** One that can't be read leaves its place empty: by their number, they show whether more follow. */
const Notifications = z
  .array(opt(PushInboxNotification))
  .check(z.refine((all) => !all.length || all.some(Boolean)));
const InboxPage = z.object({ notifications: vital(Notifications) });

/** Those that were marked here, or are being marked: a page that was asked for meanwhile doesn't know yet. */
const opened = new Set<string>();
const ofCustomer = (identifier: string) => `${session.msisdn} ${identifier}`;

/** False where the push service can't be told: it stays unread then. */
export async function markAsRead(identifier: string): Promise<boolean> {
  const mark = ofCustomer(identifier);
  opened.add(mark);
  const answer = await askPushService(z.unknown(), '/read', { identifier });
  if (answer.isErr()) opened.delete(mark);
  return answer.isOk();
}

/** The customer's notifications, the newest first: all, or a page of those `after` one. Guests have none. */
export const getPushInbox = async (
  page: { maxPageSize?: number; after?: string } = {},
): Promise<Outcome<(PushInboxNotification | undefined)[]>> =>
  session.token
    ? (await askPushService(InboxPage, '/inbox', page)).map(({ notifications = [] }) =>
        notifications.map(
          (one) => one && { ...one, unread: one.unread && !opened.has(ofCustomer(one.identifier)) },
        ),
      )
    : ok([]);

const HOUR = 3_600_000;
const NINETY_DAYS = 90 * 24;

function lifespanOf(payload: JsonMap): number {
  const destination = typeof payload.destinationModel === 'string' && stringToMap(payload.destinationModel);
  if (!destination) return NINETY_DAYS;
  const { inbox_lifespan_hours: hours } = 'destinationModel' in destination ? destination : payload;
  return intFromString(hours) ?? NINETY_DAYS;
}

/** Whether a notification is still worth showing. One from the future is new: the phone's clock is behind. */
export function isBatchNotificationValid(
  { date, payload }: PushInboxNotification,
  now = Date.now(),
): boolean {
  return (now - date) / HOUR < lifespanOf(payload);
}

/** Those that a list has shown: nobody is called to them again. */
const shown = new Set<string>();

export function noteShown(notifications: readonly (PushInboxNotification | undefined)[]): void {
  for (const one of notifications) if (one) shown.add(ofCustomer(one.identifier));
}

/** How many notifications the customer hasn't seen. */
export const getNotificationCounter = async (): Promise<Outcome<number>> =>
  (await getPushInbox()).map(
    (inbox) =>
      inbox.filter(
        (one) => one?.unread && isBatchNotificationValid(one) && !shown.has(ofCustomer(one.identifier)),
      ).length,
  );
