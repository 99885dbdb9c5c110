/*
 * Sells services by the month and ends them again, with one list of running subscriptions per
 * customer. The recap and the payment endpoint both start at serviceOnSale, so a service that the
 * customer already has is refused at either step. The list grows when a payment delivers and
 * shrinks when the customer unsubscribes. The page that asks for a reason and the endpoint that
 * takes it both find the subscription through runningOf.
 */
import { DAY } from '../../kit/days';
import {
  type Call,
  type Customer,
  endpoint,
  refuse,
  type Said,
  type SignedIn,
  screen,
  slice,
} from '../../kit/kit';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { type Destination, page, photo } from '../../samples/sample';
import { itemAmong, pageOf, SERVICES, type Service } from './catalogue';

interface Subscription {
  service: Service;
  since: Date;
  renewsAt: Date;
}

/** Those that are running, the newest first. */
export const subscriptionsOf = slice((): Subscription[] => []);

/**
 * A guest gives undefined, just like a customer without this subscription, so callers need a
 * single check.
 */
export const subscriptionTo = (customer: Customer | undefined, serviceId: string) =>
  customer && subscriptionsOf(customer).find(({ service }) => service.id === serviceId);

const TEXTS = {
  subscription: { fr: 'Abonnement', en: 'Subscription', ar: 'اشتراك' },
  youSubscribe: { fr: 'Vous vous abonnez à', en: 'You are subscribing to', ar: 'أنت تشترك في' },
  monthly: { fr: 'Chaque mois, sans engagement', en: 'Monthly, no commitment', ar: 'شهريًا ودون التزام' },
  seeIt: { fr: 'Voir le service', en: 'See the service', ar: 'عرض الخدمة' },
  already: {
    fr: 'Vous êtes déjà abonné à ce service.',
    en: 'You are already subscribed to this service.',
    ar: 'أنت مشترك في هذه الخدمة بالفعل.',
  },
  notSubscribed: {
    fr: 'Vous n’êtes pas abonné à ce service.',
    en: 'You aren’t subscribed to this service.',
    ar: 'أنت غير مشترك في هذه الخدمة.',
  },
  noReason: { fr: 'Indiquez une raison.', en: 'Please give a reason.', ar: 'يرجى ذكر السبب.' },
} satisfies Record<string, Said>;

/**
 * Has to run again at payment, not just for the recap: the customer may have subscribed in
 * between, and a second entry for the same service would break the lookup by id.
 */
function serviceOnSale(call: SignedIn): Service {
  const service = itemAmong(SERVICES, call);
  if (subscriptionTo(call.customer, service.id)) refuse(400, 'ALREADY_SUBSCRIBED', call.say(TEXTS.already));
  return service;
}

recap('SUBSCRIPTION', (call) => {
  const { id, title, scene, price } = serviceOnSale(call);
  return {
    sectionTitle: call.say(TEXTS.youSubscribe),
    title: call.say(title),
    subTitle: call.say(TEXTS.monthly),
    thumbnail: photo(scene),
    amount: price,
    fee: 0,
    action: {
      path: '/marketplace/subscribe',
      body: { itemId: id, previousScreen: call.body.previousScreen },
    },
  };
});

/**
 * Thirty days, not a calendar month: a subscription of 31 January renews on 2 March when February
 * has 28 days.
 */
const MONTH = 30 * DAY;

endpoint('/marketplace/subscribe', (call) => {
  const { customer, say } = call;
  const service = serviceOnSale(call);
  const counterpart = say(service.title);
  // The amount is negative because the money leaves the customer.
  return pay(
    call,
    { operation: 'SUBSCRIPTION', title: TEXTS.subscription, counterpart, amount: -service.price, fee: 0 },
    {
      // Handed over as a function, so that the subscription starts when pay runs it and its dates
      // are taken at that moment. Adding at the front keeps the newest first.
      deliver: () =>
        subscriptionsOf(customer).unshift({
          service,
          since: new Date(),
          renewsAt: new Date(Date.now() + MONTH),
        }),
      seeIt: service.seeIt?.(call) ?? { title: say(TEXTS.seeIt), destination: pageOf(service) },
    },
  );
});

export const UNSUBSCRIBE: Said = { fr: 'Se désabonner', en: 'Unsubscribe', ar: 'إلغاء الاشتراك' };

export const unsubscribePage = ({ id }: Service): Destination =>
  page('/UnsubscribeServicePagePath', 'UNSUBSCRIBE_REASONS', { itemId: id });

/**
 * The keys travel to the app as keywords and come back to the endpoint, which accepts these alone.
 * OTHER is special in both places: it opens an input and needs a text.
 */
const REASONS: Record<string, Said> = {
  PRICE: { fr: 'C’est trop cher', en: 'It costs too much', ar: 'السعر مرتفع' },
  UNUSED: { fr: 'Je ne l’utilise plus', en: 'I no longer use it', ar: 'لم أعد أستخدمها' },
  QUALITY: { fr: 'Il fonctionne mal', en: 'It doesn’t work well', ar: 'لا تعمل جيدًا' },
  OTHER: { fr: 'Une autre raison', en: 'Another reason', ar: 'سبب آخر' },
};

/**
 * The body is a parameter because the page sends itemId at the top, while the unsubscribe endpoint
 * finds it inside request. String() turns a missing itemId into "undefined", which ends in the
 * refusal.
 */
const runningOf = (call: Call, body = call.body): Subscription =>
  subscriptionTo(call.customer, String(body.itemId)) ??
  refuse(400, 'NOT_SUBSCRIBED', call.say(TEXTS.notSubscribed));

screen('UNSUBSCRIBE_REASONS', {
  data: (call) => {
    const { say } = call;
    // Opening the page without a running subscription is refused here, before any reason is asked.
    const { id, title } = runningOf(call).service;
    return {
      title: say({ fr: 'Vous nous quittez ?', en: 'Leaving us?', ar: 'هل ستغادرنا؟' }),
      subTitle: say({
        fr: `Dites-nous pourquoi vous arrêtez ${title.fr}.`,
        en: `Tell us why you are ending ${title.en}.`,
        ar: `أخبرنا لماذا توقف ${title.ar}.`,
      }),
      reasons: Object.entries(REASONS).map(([keyword, reason]) => ({
        keyword,
        reason: say(reason),
        isInput: keyword === 'OTHER',
      })),
      buttonPrimary: {
        label: say(UNSUBSCRIBE),
        action: {
          path: '/marketplace/unsubscribe',
          body: { actionName: 'UNSUBSCRIPTION', request: { itemId: id } },
        },
      },
      buttonSecondary: {
        label: say({ fr: 'Garder mon abonnement', en: 'Keep my subscription', ar: 'الاحتفاظ باشتراكي' }),
      },
    };
  },
});

endpoint('/marketplace/unsubscribe', (call) => {
  const request = Object(call.body.request);
  // Both checks come before the removal, so a refused request leaves the subscription running.
  const ended = runningOf(call, request);
  // PRICE passes by itself; OTHER passes with a non-empty alternative; a missing keyword is
  // refused.
  const isExplained = request.keyword === 'OTHER' ? request.alternative : request.keyword in REASONS;
  if (!isExplained) refuse(400, 400, call.say(TEXTS.noReason));
  const running = subscriptionsOf(call.customer);
  // indexOf compares by identity, which works because runningOf took the object from this same
  // list. The splice changes the list in place, as there is no setter to store a new one.
  running.splice(running.indexOf(ended), 1);
  return { successful: true };
});
