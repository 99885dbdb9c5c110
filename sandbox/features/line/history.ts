import type * as z from 'zod/mini';
import type { OrgFilterCategory } from '@/organisms/controls/filters/record';
import type { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import type { OrgHistoryList } from '@/organisms/transactions/movements-filtered/record';
import { DAY } from '../../kit/days';
import { dateFormat, MOMENT, money } from '../../kit/formats';
import { type Call, type Json, type Said, type SignedIn, screen } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { lineOf, type Movement, volume } from '../../operator/line';
import { icon, page, price } from '../../samples/sample';
import { shownLine } from './lines';

const KINDS: Record<Movement['kind'], { label: Said; picture: string }> = {
  TOP_UP: { label: { fr: 'Recharges', en: 'Top-ups', ar: 'الشحن' }, picture: 'atom_specialicon_topup.svg' },
  PASS: { label: { fr: 'Pass', en: 'Passes', ar: 'الباقات' }, picture: 'atom_specialicon_purchasespass.svg' },
  TRANSFER: {
    label: { fr: 'Transferts', en: 'Transfers', ar: 'التحويلات' },
    picture: 'atom_specialicon_transfer.svg',
  },
  SOS: {
    label: { fr: 'SOS crédit', en: 'SOS credit', ar: 'رصيد الطوارئ' },
    picture: 'atom_specialicon_sos.svg',
  },
};

const movementsOf = (call: SignedIn) => lineOf(shownLine(call)).movements;

const rowOf = ({ say, language }: Call, { kind, title, amount, isData }: Movement) => ({
  title: say(title),
  price: price(money(amount, 'exceptZero'), isData ? volume('DATA', 0, language).currency : undefined),
  thumbnail: icon(KINDS[kind].picture),
});

const momentOf = ({ language }: Call, { at }: Movement) => dateFormat(language, MOMENT).format(at);

/** What loads one of these screens again, for the same line. */
const again = ({ body: { msisdn } }: Call, screenName: string, more?: Json) => ({
  screenName,
  body: { screenName, msisdn, ...more },
});

screen('MY_TRANSACTION', {
  blocks: {
    rows: {
      organismName: 'org_details_l_list',
      data: forCustomers((call): z.input<typeof OrgDetailsLListEntity> => {
        const { msisdn, filterValue } = call.body;
        const movements = movementsOf(call).filter(
          ({ kind }) => !filterValue || call.say(KINDS[kind].label) === filterValue,
        );
        return {
          sectionTitle: String(filterValue ?? call.say({ fr: 'Toutes', en: 'All', ar: 'الكل' })),
          destinationModel: page('/filterBottomSheetPagePath', 'MY_TRANSACTION_FILTER', {
            body: { msisdn, filterValue },
          }),
          checkEmpty: 'true',
          isEmpty: !movements.length,
          title: call.say({ fr: 'Aucune opération', en: 'No transactions', ar: 'لا توجد عمليات' }),
          items: movements.map((movement) => ({
            ...rowOf(call, movement),
            subTitle1: momentOf(call, movement),
          })),
        };
      }),
    },
  },
});

screen('MY_TRANSACTION_FILTER', {
  blocks: {
    filter: {
      organismName: 'org_filter_category',
      sectionTitle: { fr: 'Type d’opération', en: 'Transaction type', ar: 'نوع العملية' },
      data: forCustomers(
        (call): z.input<typeof OrgFilterCategory> => ({
          items: Object.values(KINDS).map(({ label }) => ({
            label: call.say(label),
            action: again(call, 'MY_TRANSACTION', { filterValue: '' }),
          })),
          destinationShow: again(call, 'MY_TRANSACTION', { filterValue: call.body.filterValue }),
          destinationClear: again(call, 'MY_TRANSACTION'),
        }),
      ),
    },
  },
});

const PERIODS: [days: number, label: Said][] = [
  [30, { fr: '30 jours', en: '30 days', ar: '30 يومًا' }],
  [7, { fr: '7 jours', en: '7 days', ar: '7 أيام' }],
];

screen('HISTORY_LIST', {
  blocks: {
    rows: {
      organismName: 'org_details_l_list_filter',
      sectionTitle: { fr: 'Ma ligne', en: 'My line', ar: 'خطي' },
      data: forCustomers((call): z.input<typeof OrgHistoryList> => {
        const shown = Number(call.body.days ?? 30);
        return {
          // The first one shows as chosen.
          filterItems: PERIODS.toSorted(([days]) => (days === shown ? -1 : 1)).map(([days, label]) => ({
            label: call.say(label),
            destination: again(call, 'HISTORY_LIST', { days }),
          })),
          items: movementsOf(call)
            .filter(({ at }) => Date.now() - at.getTime() < shown * DAY)
            .map((movement) => ({ ...rowOf(call, movement), overline: momentOf(call, movement) })),
        };
      }),
    },
  },
});
