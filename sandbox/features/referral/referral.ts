import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { OrgFilterCategory, OrgFilterCategoryMultipleEntity } from '@/organisms/controls/filters/record';
import type { OrgDetailsLTransactionListEntity } from '@/organisms/transactions/transactions-and-earnings/record';
import { daysAgo } from '../../kit/days';
import { dateFormat, homeNumber } from '../../kit/formats';
import {
  type Block,
  type Call,
  endpoint,
  type Json,
  refuse,
  type Said,
  type SignedIn,
  screen,
  slice,
} from '../../kit/kit';
import { findCustomer, sharedSlice } from '../../operator/customers';
import { icon, page, price } from '../../samples/sample';

const REWARDS = {
  credit: [{ fr: 'Crédit', en: 'Credit', ar: 'رصيد' }, 500, { fr: 'FCFA', en: 'FCFA', ar: 'FCFA' }],
  data: [{ fr: 'Internet', en: 'Data', ar: 'إنترنت' }, 500, { fr: 'Mo', en: 'MB', ar: 'ميغابايت' }],
  voice: [{ fr: 'Appels', en: 'Calls', ar: 'مكالمات' }, 30, { fr: 'min', en: 'min', ar: 'دقيقة' }],
} satisfies Record<string, [kind: Said, amount: number, unit: Said]>;

interface Referral {
  msisdn: string;
  name: string;
  at: Date;
  /** Earned once they have signed up. */
  reward?: keyof typeof REWARDS;
}

/** The newest first. */
const referralsOf = slice(({ msisdn }): Referral[] =>
  msisdn === '2250707070707'
    ? [
        { msisdn: '2250701020304', name: 'Adjoua Kouamé', at: daysAgo(2) },
        { msisdn: '2250504030201', name: 'Moussa Diallo', at: daysAgo(6), reward: 'credit' },
        { msisdn: '2250102030405', name: 'Grâce N’Guessan', at: daysAgo(15), reward: 'data' },
        { msisdn: '2250706050403', name: 'Salif Bamba', at: daysAgo(40), reward: 'voice' },
      ]
    : [],
);

/** By anybody. As at the operator's, only the confirmation knows of other customers' invitations. */
const invited = sharedSlice(() => new Set(['2250711111111']));

const MOST_AT_ONCE = 2;

const TEXTS = {
  invite: { fr: 'Inviter des proches', en: 'Invite your friends', ar: 'ادعُ أصدقاءك' },
  referrals: { fr: 'Mes filleuls', en: 'My referrals', ar: 'إحالاتي' },
  earnings: { fr: 'Mes gains', en: 'My earnings', ar: 'أرباحي' },
  history: { fr: 'Historique', en: 'History', ar: 'السجل' },
  filter: { fr: 'Filtrer', en: 'Filter', ar: 'تصفية' },
  waiting: { fr: 'Invité', en: 'Invited', ar: 'مدعو' },
  joined: { fr: 'Inscrit', en: 'Signed up', ar: 'مسجّل' },
  customer: {
    fr: 'Cette personne utilise déjà Tavik.',
    en: 'This person already uses Tavik.',
    ar: 'هذا الشخص يستخدم Tavik بالفعل.',
  },
  yours: {
    fr: 'Vous avez déjà invité cette personne.',
    en: 'You have already invited this person.',
    ar: 'لقد دعوت هذا الشخص من قبل.',
  },
  blocked: {
    fr: 'Un de ces numéros est déjà parrainé. Retirez-le pour continuer.',
    en: 'One of these numbers has been referred already. Remove it to go on.',
    ar: 'أحد هذه الأرقام تمت دعوته من قبل. أزله للمتابعة.',
  },
  howMany: {
    fr: 'Choisissez un ou deux numéros.',
    en: 'Choose one or two numbers.',
    ar: 'اختر رقمًا أو رقمين.',
  },
} satisfies Record<string, Said>;

const referralsPage = page('/ReferralContactPagePath', 'REFERRAL_CONTACTS');
const PERSON = icon('atom_primaryicon_contact_outlined.svg');

screen('REFERRAL', {
  blocks: {
    about: {
      organismName: 'org_description',
      sectionTitle: { fr: 'Invitez, gagnez', en: 'Invite and earn', ar: 'ادعُ واربح' },
      data: ({ say }) => ({
        description: say({
          fr: 'Pour chaque proche qui s’inscrit, recevez du crédit, de l’internet ou des minutes d’appel.',
          en: 'For each friend who signs up, you get credit, data or minutes.',
          ar: 'عن كل صديق يسجّل، تحصل على رصيد أو إنترنت أو دقائق.',
        }),
      }),
    },
    ways: {
      organismName: 'org_card_description_single_title',
      data: ({ say }) => ({
        items: [
          {
            title: say(TEXTS.invite),
            thumbnail: icon('atom_primaryicon_contacts_outlined.svg'),
            destinationModel: page('/ReferralSelectionPagePath', 'REFERRAL_CONFIRM'),
          },
          { title: say(TEXTS.referrals), thumbnail: PERSON, destinationModel: referralsPage },
          {
            title: say(TEXTS.earnings),
            thumbnail: icon('atom_primaryicon_cash_outlined.svg'),
            destinationModel: page('/ReferralEarningsPagePath', 'REFERRAL_EARNINGS'),
          },
        ],
      }),
    },
  },
});

screen('REFERRAL_CONFIRM', {
  data: () => ({
    max: MOST_AT_ONCE,
    action: { path: '/referral/confirm', body: { actionName: 'REFERRAL', request: { channel: 'SMS' } } },
  }),
});

function refusalOf({ customer }: SignedIn, number: string): Said | undefined {
  if (findCustomer(number)) return TEXTS.customer;
  if (referralsOf(customer).some(({ msisdn }) => msisdn === number)) return TEXTS.yours;
}

endpoint('/referral-query/isEligible', (call) => {
  const refusal = refusalOf(call, String(call.body.msisdn));
  return { isReferred: Boolean(refusal), message: refusal && call.say(refusal) };
});

endpoint('/referral/confirm', (call) => {
  const { say, customer } = call;
  const contacts: Json[] = Object(call.body.request).referralContacts ?? [];
  if (!contacts.length || contacts.length > MOST_AT_ONCE) refuse(400, 400, say(TEXTS.howMany));
  const referrals = contacts.map((contact) => ({
    msisdn: String(contact.inviteContactMsisdn),
    name: String(contact.inviteContactName),
    at: new Date(),
  }));
  const numbers = referrals
    .map(({ msisdn }) => msisdn)
    .filter((number) => invited().has(number) || refusalOf(call, number));
  if (numbers.length) {
    return { message: say(TEXTS.blocked), numbers, subscriptionResponse: { subscriptionStatus: 'BLOCKED' } };
  }
  for (const { msisdn } of referrals) invited().add(msisdn);
  referralsOf(customer).unshift(...referrals);
  const subscriptionResponse: z.input<typeof ActionResponseDTO> = {
    subscriptionStatus: 'SUCCESS',
    destinationModel: page('/SubscriptionSuccessPage'),
    screenData: {
      title: say({ fr: 'Invitation envoyée', en: 'Invitation sent', ar: 'تم إرسال الدعوة' }),
      description: say({
        fr: 'Vous recevrez votre récompense dès l’inscription.',
        en: 'You will get your reward as soon as they sign up.',
        ar: 'ستحصل على مكافأتك فور التسجيل.',
      }),
      buttonPrimary: {
        title: say({ fr: 'Terminer', en: 'Done', ar: 'تم' }),
        destination: { popUntilRoot: 'true' },
      },
      buttonSecondary: { title: say(TEXTS.referrals), destination: referralsPage },
    },
  };
  return { subscriptionResponse };
});

const statusOf = ({ reward }: Referral) => (reward ? TEXTS.joined : TEXTS.waiting);

/** The referrals that `isShown`, under their days. The filter is opened with what is applied. */
const history = (filterPath: string, isShown: (referral: Referral, call: Call) => unknown): Block => ({
  organismName: 'org_details_l_earning_list',
  sectionTitle: TEXTS.history,
  data: (call): z.input<typeof OrgDetailsLTransactionListEntity> => {
    const { say, language, customer } = call as SignedIn;
    const { screenName, ...applied } = call.body;
    const shown = referralsOf(customer).filter((referral) => isShown(referral, call));
    const dayOf = ({ at }: Referral) => dateFormat(language, { dateStyle: 'long' }).format(at);
    return {
      checkEmpty: 'true',
      isEmpty: !shown.length,
      isFiltered: Object.keys(applied).length > 0,
      title: say({ fr: 'Rien pour le moment', en: 'Nothing yet', ar: 'لا شيء حتى الآن' }),
      destination: page(filterPath, `${screenName}_FILTER`, { body: applied }),
      transactions: [...new Set(shown.map(dayOf))].map((date) => ({
        date,
        items: shown
          .filter((referral) => dayOf(referral) === date)
          .map((referral) => {
            const [kind, amount, unit] = referral.reward ? REWARDS[referral.reward] : [];
            return {
              title: referral.name || homeNumber(referral.msisdn),
              subTitle: referral.name && homeNumber(referral.msisdn),
              subTitle1: kind && say(kind),
              subTitle2: say(statusOf(referral)),
              price: unit && price(String(amount), say(unit)),
              thumbnail: PERSON,
            };
          }),
      })),
    };
  },
});

screen('REFERRAL_CONTACTS', {
  blocks: {
    referrals: history(
      '/referralContactsFilterPagePath',
      (referral, { body: { filterValue }, say }) => !filterValue || filterValue === say(statusOf(referral)),
    ),
  },
});

screen('REFERRAL_EARNINGS', {
  blocks: {
    earnings: history('/referralEarningsFilterPagePath', ({ reward }, { body, say }) => {
      const kind = Object(body.filterValueMultiple)[0];
      return reward && (!kind || kind === say(REWARDS[reward][0]));
    }),
  },
});

const reloads = (screenName: string, { body }: Call) => ({
  destinationShow: { screenName, body: { ...body, screenName } },
  destinationClear: { screenName, body: { screenName } },
});

screen('REFERRAL_CONTACTS_FILTER', {
  blocks: {
    filter: {
      organismName: 'org_filter_category',
      sectionTitle: TEXTS.filter,
      data: (call): z.input<typeof OrgFilterCategory> => ({
        ...reloads('REFERRAL_CONTACTS', call),
        items: [TEXTS.waiting, TEXTS.joined].map(call.say).map((label) => ({
          label,
          action: { body: { screenName: 'REFERRAL_CONTACTS', filterValue: label } },
        })),
      }),
    },
  },
});

screen('REFERRAL_EARNINGS_FILTER', {
  blocks: {
    filter: {
      organismName: 'org_filter_category_multiple',
      sectionTitle: TEXTS.filter,
      data: (call): z.input<typeof OrgFilterCategoryMultipleEntity> => ({
        ...reloads('REFERRAL_EARNINGS', call),
        filtres: [
          {
            title: call.say({ fr: 'Récompense', en: 'Reward', ar: 'المكافأة' }),
            items: Object.values(REWARDS).map(([label]) => ({ label: call.say(label) })),
          },
        ],
      }),
    },
  },
});
