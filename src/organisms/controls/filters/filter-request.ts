import { plainText } from '@/core/text';
import type { ItemDataCardCover } from '@/entities/cards';
import { type JsonMap, jsonMap, rows, text } from '@/entities/codecs';
import type {
  OrgFilterCategory,
  OrgFilterCategoryMultiChoice,
  OrgFilterCategoryMultipleEntity,
} from './record';

// Labels come as the template escaped them, applied values sometimes don't: both are compared and sent as plain text.
const labelOf = (item: ItemDataCardCover) => plainText(item.label);

function withLabel(items: ItemDataCardCover[] | undefined, applied: unknown) {
  const label = text.safeParse(applied).data;
  return label === undefined ? undefined : items?.findLast((item) => labelOf(item) === plainText(label));
}

/** The choice that the page already applies. */
export const appliedChoice = ({ items, destinationShow }: OrgFilterCategory) =>
  withLabel(items, destinationShow?.body?.filterValue);

/** The body that loads the page with one choice. The claims list names its values itself. */
export function bodyWithChoice(item: ItemDataCardCover): JsonMap {
  const body = item.action?.body ?? {};
  if (!('filterValue' in body) || body.screenName === 'CLAIMS_LIST') return body;
  return { ...body, filterValue: labelOf(item) };
}

/** Choices by the position of their group: "0" for the first. */
export type GroupChoices = Record<string, ItemDataCardCover>;

export function appliedGroupChoices({ filtres, destinationShow }: OrgFilterCategoryMultipleEntity) {
  const applied = jsonMap.safeParse(destinationShow?.body?.filterValueMultiple).data ?? {};
  const choices: GroupChoices = {};
  filtres?.forEach(({ items }, group) => {
    const item = withLabel(items, applied[group]);
    if (item) choices[group] = item;
  });
  return choices;
}

/** As "yyyy-MM-dd". */
export type Dates = { startDate?: string; endDate?: string };

const DAY = /^\d{4}-\d\d-\d\d$/;
const dayIn = (value: unknown) => (typeof value === 'string' && DAY.test(value) ? value : undefined);

export const appliedDates = ({ destinationShow }: OrgFilterCategoryMultipleEntity): Dates => ({
  startDate: dayIn(destinationShow?.body?.startDate),
  endDate: dayIn(destinationShow?.body?.endDate),
});

/** The day that a text such as "2025-06-01" names, wherever the phone is. */
export const dayOf = (text: string | undefined) => (text ? new Date(`${text}T00:00`) : undefined);

/** Today, or tomorrow where that has begun in Abidjan already: its time is UTC all year. */
export function latestDay(now = new Date()): Date {
  const inAbidjan = dayOf(now.toISOString().slice(0, 10));
  return inAbidjan && inAbidjan > now ? inAbidjan : now;
}

/** The body that loads the page with a choice in each group. */
export function bodyWithGroupChoices(
  { destinationShow, withDate }: OrgFilterCategoryMultipleEntity,
  choices: GroupChoices,
  dates: Dates,
): JsonMap {
  const labels = Object.entries(choices).map(([group, item]) => [group, labelOf(item)]);
  return {
    ...destinationShow?.body,
    filterValueMultiple: Object.fromEntries(labels),
    ...(withDate && { startDate: dates.startDate ?? null, endDate: dates.endDate ?? null }),
  };
}

export const idsOf = (choices: ItemDataCardCover[]) => choices.flatMap(({ id }) => id ?? []);

/** As texts, as the ids of the choices are. */
const appliedIds = (ids: unknown) => rows(text).safeParse(ids).data ?? [];

export function appliedChoices({ items = [], destinationShow }: OrgFilterCategoryMultiChoice) {
  const ids = appliedIds(destinationShow?.body?.filterValues);
  return items.filter(({ id }) => id !== undefined && ids.includes(id));
}

/** The body that loads the page with any number of choices. Applied ids without a chip stay. */
export function bodyWithChoices(
  { items = [], destinationShow }: OrgFilterCategoryMultiChoice,
  choices: ItemDataCardCover[],
): JsonMap {
  const body = destinationShow?.body ?? {};
  const [offered, chosen] = [idsOf(items), idsOf(choices)];
  const kept = appliedIds(body.filterValues).filter((id) => chosen.includes(id) || !offered.includes(id));
  return { ...body, filterValues: [...new Set([...kept, ...chosen])] };
}
