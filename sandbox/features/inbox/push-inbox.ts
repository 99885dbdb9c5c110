/*
 * Keeps a customer's notifications and serves them at /push-inbox. They are stored with their
 * texts in three languages and their age in hours, and the endpoint turns these into the caller's
 * language and a date.
 */
import type * as z from 'zod/mini';
import type { PushInboxNotification } from '@/api/push-inbox';
import { endpoint, refuse, type Said, slice } from '../../kit/kit';

interface Sent {
  identifier: string;
  title: Said;
  body: Said;
  /**
   * An age instead of a date, so the date moves with the clock: a value of 2 read at 14:00 gives
   * 12:00.
   */
  hoursAgo: number;
  unread: boolean;
  /**
   * Ends up in the payload as part of a destination of type SCREEN.
   */
  routeName: string;
}

/** What the operator has sent to a customer, newest first. */
export const notifications = slice((): Sent[] => [
  {
    identifier: 'n-3',
    title: { fr: 'Bonus du week-end', en: 'Weekend bonus', ar: 'مكافأة نهاية الأسبوع' },
    body: {
      fr: 'Rechargez 1 000 F et recevez le double jusqu’à dimanche.',
      en: 'Top up 1,000 F and get twice as much until Sunday.',
      ar: 'اشحن 1000 فرنك واحصل على الضعف حتى يوم الأحد.',
    },
    hoursAgo: 2,
    unread: true,
    routeName: 'TopUpMainPage',
  },
  {
    identifier: 'n-2',
    title: { fr: 'Votre facture est prête', en: 'Your bill is ready', ar: 'فاتورتك جاهزة' },
    body: {
      fr: 'Réglez-la en deux minutes depuis l’application.',
      en: 'Pay it in two minutes from the app.',
      ar: 'ادفعها في دقيقتين من التطبيق.',
    },
    hoursAgo: 30,
    unread: true,
    routeName: 'MyBillsMainPage',
  },
  {
    identifier: 'n-1',
    title: { fr: 'Bienvenue sur Tavik', en: 'Welcome to Tavik', ar: 'مرحبا بك في تافيك' },
    body: {
      fr: 'Découvrez tout ce que l’application peut faire pour vous.',
      en: 'See all that the app can do for you.',
      ar: 'اكتشف كل ما يمكن للتطبيق أن يفعله لك.',
    },
    hoursAgo: 200,
    unread: false,
    routeName: 'AssistancePagePath',
  },
]);

endpoint('/push-inbox', ({ body, customer, say }): z.input<typeof PushInboxNotification>[] => {
  // The user must be the caller's own number and the key 64 lowercase hex digits. A missing key
  // becomes the text 'undefined', which fails the pattern.
  if (body.user !== customer.msisdn || !/^[\da-f]{64}$/.test(String(body.key))) refuse(403, 403);
  // Within this function body is the message's text, no longer the request's. The destination is
  // sent as a JSON string inside the payload.
  return notifications(customer).map(({ identifier, title, body, hoursAgo, unread, routeName }) => ({
    identifier,
    title: say(title),
    body: say(body),
    unread,
    date: Date.now() - hoursAgo * 3_600_000,
    payload: {
      'com.batch': '{}',
      destinationModel: JSON.stringify({ destinationType: 'SCREEN', routeName }),
    },
  }));
});
