/*
 * Takes complaints from customers and guests and lists them with a filter by status. A tree of
 * subjects feeds the form, and the same tree checks the choices that come back, so the two cannot
 * drift apart. Complaints live in a shared map, one array per owner, which `claimsOf` creates at
 * first use and the create command then extends in place. The list screen reads that array, and
 * the filter screen sends the list's name back with a chosen status.
 */
import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { OrgFilterCategory } from '@/organisms/controls/filters/record';
import type { CardStatus, OrgDetailsLListCollapseEntity } from '@/organisms/lists/claims/record';
import { publicCommand } from '../../kit/commands';
import { daysAgo } from '../../kit/days';
import { dateFormat, escaped, homeNumber } from '../../kit/formats';
import { type Call, refuse, type Said, said, screen } from '../../kit/kit';
import { sharedSlice } from '../../operator/customers';
import { icon, page, type Say } from '../../samples/sample';

/**
 * A subject without `below` is the end of a branch, and a complaint can be filed under such an end
 * alone.
 */
type Subject = [name: Said, below?: Subject[]];

/**
 * The position in this array is the depth in the tree. A tree deeper than these three levels would
 * have no key for its lowest choices.
 */
const LEVELS: [categoryKey: string, name: Said][] = [
  ['universe', said('Univers', 'Area', 'المجال')],
  ['category', said('Catégorie', 'Category', 'الفئة')],
  ['reason', said('Motif', 'Reason', 'السبب')],
];

/**
 * Shared by two branches and by the sample complaint, so this name alone does not tell whether a
 * payment or a pass was meant.
 */
const CHARGED_TWICE = said('Débité deux fois', 'Charged twice', 'خصم مرتين');

const SUBJECTS: Subject[] = [
  [
    said('Brivon Money', 'Brivon Money', 'Brivon Money'),
    [
      [
        said('Transfert', 'Transfer', 'تحويل'),
        [
          [said('Transfert non reçu', 'Transfer not received', 'تحويل لم يصل')],
          [said('Erreur de destinataire', 'Wrong recipient', 'خطأ في المستلم')],
        ],
      ],
      [
        said('Paiement', 'Payment', 'دفع'),
        [[CHARGED_TWICE], [said('Paiement refusé', 'Payment declined', 'دفع مرفوض')]],
      ],
    ],
  ],
  [
    said('Ligne mobile', 'Mobile line', 'خط الهاتف'),
    [
      [
        said('Pass', 'Pass', 'باقة'),
        [[CHARGED_TWICE], [said('Pass non activé', 'Pass not activated', 'باقة غير مفعلة')]],
      ],
      [said('Couverture réseau', 'Network coverage', 'تغطية الشبكة')],
    ],
  ],
  [said('Autre demande', 'Something else', 'طلب آخر')],
];

/**
 * Builds one level and calls itself for the levels below. An end of a branch gets a priority and
 * no child: 'Transfer not received' at depth 2 becomes TRANSFER_NOT_RECEIVED with HIGH, while
 * 'Network coverage' at depth 1 gets NORMAL.
 */
const optionOf = (subjects: Subject[], depth: number, say: Say): object => ({
  categoryKey: LEVELS[depth]?.[0],
  value: subjects.map(([name, below]) => ({
    name: say(name),
    key: name.en.toUpperCase().replaceAll(' ', '_'),
    characteristics: below ? [] : [{ name: 'priority', value: depth === 2 ? 'HIGH' : 'NORMAL' }],
    child: below && optionOf(below, depth + 1, say),
  })),
});

screen('ADD_CLAIM', {
  guests: true,
  // The levels are sent deepest first: reason with order 3 and parent category, then category,
  // then universe with order 1. Universe has no parent, because index -1 of the array yields
  // undefined.
  data: ({ say }) => ({
    categories: LEVELS.map(([categoryKey, name], depth) => ({
      categoryKey,
      categoryName: say(name),
      order: depth + 1,
      parentKey: LEVELS[depth - 1]?.[0],
    })).reverse(),
    options: [optionOf(SUBJECTS, 0, say)],
  }),
});

type Claim = { number: number; subject: Said; description: Said; status: CardStatus; made: Date };

/**
 * A function rather than a constant, so that each customer gets an object of their own, dated 12
 * days before it is made.
 */
const earlierClaim = (): Claim => ({
  number: 48_113,
  subject: CHARGED_TWICE,
  description: said(
    'Mon pass internet a été débité deux fois.',
    'I was charged twice for my data pass.',
    'خُصم ثمن باقة الإنترنت مرتين.',
  ),
  status: 'RESOLVED',
  made: daysAgo(12),
});

const allClaims = sharedSlice(() => new Map<string, Claim[]>());

/** The newest first. A guest's are those of their device. */
function claimsOf({ customer, headers }: Call): Claim[] {
  // Signed-in customers are keyed by their number and guests by their device, so what a guest
  // files stays under the device after they sign in.
  const owner = customer?.msisdn ?? String(headers.get('deviceUuid'));
  // On first use a customer starts with one resolved complaint and a guest with none.
  const claims = allClaims().get(owner) ?? (customer ? [earlierClaim()] : []);
  // Storing the array, even an empty one, is what makes a later `unshift` on the returned value
  // last.
  allClaims().set(owner, claims);
  return claims;
}

/** Nothing unless the choices lead to the end of a branch. */
function subjectOf(characteristics: unknown, subjects = SUBJECTS, depth = 0): Said | undefined {
  // Anything but an array leaves `chosen` false; its name is then undefined, matches no subject,
  // and the result is undefined.
  const chosen =
    Array.isArray(characteristics) && characteristics.find(({ key }) => key === LEVELS[depth]?.[0]);
  // The choice is compared with the label in all languages, so the form may have been shown in any
  // of them.
  const [name, below] = subjects.find(([name]) => Object.values(name).includes(chosen?.name)) ?? [];
  // 'Mobile line', 'Pass', 'Charged twice' leads to a result, and so does 'Mobile line', 'Network
  // coverage' with no reason. Stopping at 'Pass' gives undefined, because the next level finds no
  // choice.
  return below ? subjectOf(characteristics, below, depth + 1) : name;
}

publicCommand('CREATE_CLAIM', (call, request): z.input<typeof ActionResponseDTO> => {
  const { say } = call;
  const { characteristics, description, msisdn } = request;
  const subject = subjectOf(characteristics);
  // The number to call back comes from the form, not the account, and must be 8 to 15 digits with
  // no plus sign or spaces.
  if (!subject || !description || !/^\d{8,15}$/.test(String(msisdn))) {
    refuse(
      400,
      400,
      say(said('La réclamation est incomplète.', 'The complaint is incomplete.', 'الشكوى غير مكتملة.')),
    );
  }
  const claims = claimsOf(call);
  // The count is taken before the new complaint goes in: a customer who has just the sample one
  // gets 52,701, a guest's first gets 52,700. The text is escaped once here, ahead of storage.
  const [number, text] = [52_700 + claims.length, escaped(String(description))];
  // Adding at the front keeps the newest first. The customer's own words stand in for all three
  // languages, as there is no translation of them.
  claims.unshift({
    number,
    subject,
    description: said(text, text, text),
    status: 'PENDING',
    made: new Date(),
  });
  const phone = homeNumber(String(msisdn));
  return {
    destinationModel: { routeName: '/SubscriptionSuccessPage' },
    screenData: {
      title: say(said('Réclamation envoyée', 'Complaint sent', 'تم إرسال الشكوى')),
      description: say({
        fr: `Un conseiller vous rappelle sous 48 h au ${phone}.`,
        en: `An adviser will call you on ${phone} within 48 hours.`,
        ar: `سيتصل بك مستشار خلال 48 ساعة على الرقم ${phone}.`,
      }),
      buttonPrimary: {
        title: say(said('Voir mes réclamations', 'See my complaints', 'عرض شكاواي')),
        destination: page('/MyClaimsPagePath'),
      },
    },
  };
});

const STATES: [CardStatus, Said][] = [
  ['PENDING', said('En attente', 'Pending', 'قيد الانتظار')],
  ['RESOLVED', said('Traitées', 'Processed', 'تمت معالجتها')],
];

screen('CLAIMS_LIST', {
  guests: true,
  blocks: {
    claims: {
      organismName: 'org_details_l_list_collapse',
      sectionTitle: said('Historique', 'History', 'السجل'),
      data: (call): z.input<typeof OrgDetailsLListCollapseEntity> => {
        const { say, language, body } = call;
        const { filterValue } = body;
        // With no filter value everything is shown; otherwise it must equal the status code, such
        // as PENDING, not its label.
        const shown = claimsOf(call).filter(({ status }) => !filterValue || status === filterValue);
        // The title and message describe an empty list but are sent in every case, next to
        // `items`.
        return {
          title: say(said('Aucune réclamation', 'No complaints', 'لا توجد شكاوى')),
          message: say(
            said(
              'Vos réclamations s’afficheront ici.',
              'Your complaints will appear here.',
              'ستظهر شكاواك هنا.',
            ),
          ),
          items: shown.map(({ number, subject, description, status, made }) => ({
            overLine: say(said(`N° ${number}`, `No. ${number}`, `رقم ${number}`)),
            title: say(subject),
            tag: status,
            subTitle1: dateFormat(language, { dateStyle: 'long' }).format(made),
            description: say(description),
            thumbnail: icon('atom_secondaryicon_makeclaim.svg'),
          })),
          destination: page('/BasicBottomSheetPath', 'CLAIMS_FILTER', { body: { filterValue } }),
        };
      },
    },
  },
});

screen('CLAIMS_FILTER', {
  guests: true,
  blocks: {
    filter: {
      organismName: 'org_filter_category',
      sectionTitle: said('Filtrer par état', 'Filter by status', 'تصفية حسب الحالة'),
      data: ({ say, body }): z.input<typeof OrgFilterCategory> => {
        // The name goes both into the destinations and into their bodies. Clearing sends it
        // without a filter value, which the list takes as showing all.
        const screenName = 'CLAIMS_LIST';
        // Without a filter, or with an unknown one, the empty array leaves `applied` undefined,
        // and no label is sent.
        const [, applied] = STATES.find(([status]) => status === body.filterValue) ?? [];
        return {
          items: STATES.map(([filterValue, label]) => ({
            label: say(label),
            action: { body: { screenName, filterValue } },
          })),
          destinationShow: { screenName, body: { screenName, filterValue: applied && say(applied) } },
          destinationClear: { screenName, body: { screenName } },
        };
      },
    },
  },
});
