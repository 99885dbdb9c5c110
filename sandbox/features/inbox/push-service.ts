import { createHmac, randomUUID } from 'node:crypto';
import { generateVAPIDKeys, type PushSubscription, sendNotification } from 'web-push';
import type * as z from 'zod/mini';
import type { PushInboxNotification } from '@/api/push-inbox';
import { control } from '../../kit/controls';
import { money } from '../../kit/formats';
import type { Customer, Json } from '../../kit/kit';
import { otherServer } from '../../kit/other-servers';
import { onMoneyArrived } from '../../operator/books';
import { findCustomer, sharedSlice } from '../../operator/customers';
import { picture } from '../../samples/pictures';
import { page } from '../../samples/sample';
import { type Message, messagesOf, type Sent } from './messages';

/** What the gateway signs with while the sandbox is the push service. */
export const SANDBOX_PUSH_KEYS = {
  batch_live_api_key_android: 'sandbox-live-key',
  batch_inbox_secret_android: 'sandbox-inbox-secret',
};

const vapidDetails = { subject: 'mailto:push@tavik.example', ...generateVAPIDKeys() };

/** By their address: a phone belongs to one customer at a time. */
const phones = sharedSlice(() => new Map<string, { subscription: PushSubscription; customer: Customer }>());
const pushed = sharedSlice((): { endpoint: string; data: string }[] => []);

const wordsOf = ({ title, body }: Message, { language }: Customer) => ({
  title: title[language],
  body: body[language],
});

const destinationOf = ({ destination, lifespanHours }: Message): Record<string, string> =>
  destination
    ? {
        destinationModel: JSON.stringify({
          destinationModel: destination,
          inbox_lifespan_hours: lifespanHours,
        }),
      }
    : {};

function inInbox(sent: Sent, customer: Customer): z.input<typeof PushInboxNotification> {
  const { identifier, unread, date, scene } = sent;
  const payload = {
    'com.batch': JSON.stringify({ bi: { u: picture(scene) } }),
    ...destinationOf(sent),
  };
  return { identifier, ...wordsOf(sent, customer), unread, date, payload };
}

/** Puts a message into the customer's inbox and sends it to their phones. */
export function notify(customer: Customer, message: Message): void {
  const sent = { ...message, identifier: randomUUID(), date: Date.now(), unread: true };
  messagesOf(customer).unshift(sent);
  // A push message holds 4 kB: it goes without its picture.
  const { identifier } = sent;
  const data = JSON.stringify({
    identifier,
    ...wordsOf(message, customer),
    payload: destinationOf(message),
  });
  for (const [endpoint, phone] of phones()) {
    if (phone.customer !== customer) continue;
    pushed().push({ endpoint, data });
    sendNotification(phone.subscription, data, { vapidDetails, timeout: 10_000 }).catch(({ statusCode }) => {
      if (statusCode === 404 || statusCode === 410) phones().delete(endpoint);
    });
  }
}

onMoneyArrived((receiver, { title, amount, counterpart }) => {
  const sum = money(amount);
  notify(receiver, {
    title,
    body: {
      fr: `Vous avez reçu ${sum} FCFA du ${counterpart}.`,
      en: `You have received ${sum} FCFA from ${counterpart}.`,
      ar: `استلمت \u2066${sum} FCFA\u2069 من \u2066${counterpart}\u2069.`,
    },
    scene: 'person',
    destination: page('/DashboardPage', 'MY_WALLET', { index: '1' }),
  });
});

const FOR_ANYONE: Record<string, (body: Json) => object> = {
  '/public-key': () => ({ publicKey: vapidDetails.publicKey }),
  '/unsubscribe': ({ endpoint }) => ({ removed: phones().delete(String(endpoint)) }),
};

/** Nothing for a notification that the customer doesn't have. */
const WITH_KEY: Record<string, (body: Json, customer: Customer) => object | undefined> = {
  '/inbox'({ limit, maxPageSize, after }, customer) {
    const all = messagesOf(customer).slice(0, Number(limit));
    const first = all.findIndex(({ identifier }) => identifier === after) + 1;
    const asked = after && !first ? [] : all.slice(first, first + Number(maxPageSize));
    return { notifications: asked.map((sent) => inInbox(sent, customer)) };
  },
  '/read'(body, customer) {
    const sent = messagesOf(customer).find(({ identifier }) => identifier === body.identifier);
    if (!sent) return undefined;
    sent.unread = false;
    return {};
  },
  '/subscribe'({ endpoint, keys }, customer) {
    phones().set(String(endpoint), { subscription: { endpoint, keys } as PushSubscription, customer });
    return {};
  },
};

const keyOf = (user: unknown) =>
  createHmac('sha256', SANDBOX_PUSH_KEYS.batch_inbox_secret_android)
    .update(SANDBOX_PUSH_KEYS.batch_live_api_key_android + user)
    .digest('hex');

otherServer('/push', async (request) => {
  const { pathname } = new URL(request.url);
  const body = (await request.json()) as Json;
  const open = FOR_ANYONE[pathname];
  if (open) return Response.json(open(body));
  const customer = body.key === keyOf(body.user) && findCustomer(String(body.user));
  if (!customer) return new Response(null, { status: 401 });
  const answer = WITH_KEY[pathname]?.(body, customer);
  return answer ? Response.json(answer) : new Response(null, { status: 404 });
});

/** The phones that listen, and what was sent to any. */
control('/sandbox/push', () => ({ endpoints: [...phones().keys()], pushed: pushed() }));
