import * as z from 'zod/mini';
import {
  getPushInbox,
  isBatchNotificationValid,
  markAsRead,
  noteShown,
  type PushInboxNotification,
} from '@/api/push-inbox';
import { formattedPath, isBlank } from '@/core/text';
import { PagedList } from '@/engine/paged-list';
import { opt, stringToMap, text } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { openDestination } from '@/navigation/destinations';
import { hold } from '@/navigation/links/held';
import { destinationIn, tabOf } from '@/navigation/links/notified-destination';
import { openTab } from '@/navigation/router/dashboard-tabs';
import { closeTopPage } from '@/navigation/router/router';

export interface NotificationContent {
  id: string;
  title?: string;
  body?: string;
  isUnread: boolean;
  date: Date;
  icon?: string;
  destinationModel?: DestinationModel;
  /** The same as the server has written it. */
  destinationText?: string;
  /** One whose time is over isn't shown, but holds its place in its page. */
  isValid: boolean;
}

const ServiceData = z.object({ bi: opt(z.object({ u: opt(text) })) });

function contentOf(notification: PushInboxNotification): NotificationContent {
  const { identifier: id, title, body, unread: isUnread, date, payload } = notification;
  const serviceData = stringToMap(payload['com.batch'] ?? '');
  return {
    id,
    title,
    body,
    isUnread,
    date: new Date(date),
    icon: ServiceData.safeParse(serviceData).data?.bi?.u,
    destinationModel: serviceData && destinationIn(payload.destinationModel),
    destinationText: payload.destinationModel,
    isValid: isBatchNotificationValid(notification),
  };
}

const PAGE_SIZE = 10;

/** The customer's notifications, the newest first. */
export class Inbox extends PagedList<NotificationContent | undefined> {
  constructor() {
    super({
      read: async ({ before }) =>
        (await getPushInbox({ maxPageSize: PAGE_SIZE, after: before.findLast(Boolean)?.id }))
          .andTee(noteShown)
          .map((page) => page.map((one) => one && contentOf(one))),
      isLast: ({ length }) => length < PAGE_SIZE,
    });
  }

  async markNotificationAsRead(identifier: string): Promise<void> {
    if (await markAsRead(identifier))
      this.changeRows((row) => (row?.id === identifier ? { ...row, isUnread: false } : row));
  }

  /** A message that leads to the notifications page itself speaks of that page's other tab. */
  open(
    { id, destinationModel: destination = {}, destinationText }: NotificationContent,
    showOtherTab: () => void,
  ): void {
    const { routeName } = destination;
    const tab = tabOf(destination);
    void hold({ identifier: id, destinationModel: destinationText, isRead: true }, () => {
      void this.markNotificationAsRead(id);
      if (isBlank(routeName) && tab === undefined) return false;
      void this.restart({ keepRows: 'always' });
      if (tab !== undefined) {
        closeTopPage();
        openTab(tab);
      } else if (formattedPath(routeName ?? '') === '/NotificationPath') showOtherTab();
      else openDestination(destination);
    });
  }
}
