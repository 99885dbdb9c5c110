/*
 * Filters the transaction history by kind and period. The filter screen offers the labels of KINDS
 * and passes the chosen one, with the dates, to the history screen; filterOf finds the test again
 * by that label, in the same language.
 */
import type * as z from 'zod/mini';
import type { OrgFilterCategoryMultipleEntity } from '@/organisms/controls/filters/record';
import { type Call, type Said, screen } from '../../kit/kit';
import type { Entry } from '../../operator/books';

/**
 * Kinds may overlap: a transfer received is both money in and a transfer. Labels must differ
 * within a language, as the first match wins.
 */
const KINDS: [Said, (entry: Entry) => boolean][] = [
  [{ fr: 'Argent reçu', en: 'Money in', ar: 'أموال واردة' }, ({ amount }) => amount > 0],
  [{ fr: 'Transferts', en: 'Transfers', ar: 'التحويلات' }, ({ operation }) => operation.includes('TRANSFER')],
  [{ fr: 'Paiements', en: 'Payments', ar: 'المدفوعات' }, ({ operation }) => operation.startsWith('PAY_')],
  [{ fr: 'Recharges', en: 'Top-ups', ar: 'الشحن' }, ({ operation }) => operation.includes('TOP_UP')],
];

/** The kind comes by its label; both days belong to the period. */
export function filterOf({ body, say }: Call): (entry: Entry) => boolean {
  // Object() keeps a missing filter from throwing. With no label, or an unknown one, entries of
  // every kind pass.
  const [, isOfKind] = KINDS.find(([label]) => say(label) === Object(body.filterValueMultiple)[0]) ?? [];
  return (entry) => {
    // Days in the form 2025-03-09 sort as text in date order; this one is the day in UTC. A
    // missing bound falls back to the entry's own day, which always passes.
    const day = entry.at.toISOString().slice(0, 10);
    return (
      (isOfKind?.(entry) ?? true) &&
      day >= String(body.startDate ?? day) &&
      day <= String(body.endDate ?? day)
    );
  };
}

const screenName = 'TRANSACTIONS_HISTORY';

screen('TRANSACTIONS_FILTER', {
  blocks: {
    org1: {
      organismName: 'org_filter_category_multiple',
      sectionTitle: { fr: 'Filtrer les opérations', en: 'Filter transactions', ar: 'تصفية العمليات' },
      // Show carries the selection along, while Clear has no body, so filterOf then lets
      // everything through.
      data: ({ say, body }): z.input<typeof OrgFilterCategoryMultipleEntity> => {
        const { filterValueMultiple, startDate, endDate } = body;
        return {
          withDate: 'true',
          filtres: [
            {
              title: say({ fr: 'Type d’opération', en: 'Transaction type', ar: 'نوع العملية' }),
              items: KINDS.map(([label]) => ({ label: say(label) })),
            },
          ],
          destinationShow: { screenName, body: { filterValueMultiple, startDate, endDate } },
          destinationClear: { screenName },
        };
      },
    },
  },
});
