import { dequal } from 'dequal/lite';
import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { performOnce } from '@/api/actions';
import { post } from '@/api/post';
import { type Outcome, ParseException } from '@/core/failures';
import { opt, rows, text, wholeNumber } from '@/entities/codecs';

/** One level of the form. */
const Category = z.object({
  categoryKey: opt(text),
  categoryName: opt(text),
  order: wholeNumber,
  /** The level whose choice opens this one. */
  parentKey: opt(text),
});
export type Category = z.output<typeof Category>;

export interface OptionValue {
  name?: string;
  key?: string;
  characteristics?: { name?: string; value?: string }[];
  child?: Option;
}

/** The values that one level offers. */
interface Option {
  categoryKey?: string;
  value?: OptionValue[];
}

const OptionValue = z.object({
  name: opt(text),
  key: opt(text),
  characteristics: opt(z.array(z.object({ name: opt(text), value: opt(text) }))),
  child: opt(z.lazy(() => Option)),
});

const Option: z.ZodMiniType<Option> = z.object({ categoryKey: opt(text), value: opt(z.array(OptionValue)) });

const CreateClaimPageData = z.object({ categories: rows(Category), options: rows(Option) });

export interface ClaimTree {
  /** From the top down. */
  levels: Category[];
  top: Option;
}

/** In the order in which they were made. */
export type Choices = ReadonlyMap<Category, OptionValue>;

export async function getClaimTree(): Promise<Outcome<ClaimTree>> {
  const answer = await post(
    CreateClaimPageData,
    '/screens/data',
    { screenName: 'ADD_CLAIM' },
    { guests: true },
  );
  return answer.andThen(({ categories, options }) => {
    const levels = categories.sort((one, other) => one.order - other.order);
    const top = levels[0] && options.find(({ categoryKey }) => categoryKey === levels[0]?.categoryKey);
    return top ? ok({ levels, top }) : err(new ParseException('no values for the first level'));
  });
}

/** None before the level above is chosen, nor where the chosen branch ends there. */
export function valuesOf(level: Category, { levels, top }: ClaimTree, choices: Choices): OptionValue[] {
  const [, parent] = [...choices].find(([{ categoryKey }]) => categoryKey === level.parentKey) ?? [];
  const option = level === levels[0] ? top : parent?.child;
  return (option?.categoryKey === level.categoryKey && option?.value) || [];
}

/** Another value empties the levels below. */
export function choose(choices: Choices, level: Category, value: OptionValue): Choices {
  if (dequal(choices.get(level), value)) return choices;
  return new Map([...choices].filter(([{ order }]) => order <= level.order)).set(level, value);
}

export const isComplete = (tree: ClaimTree, choices: Choices) =>
  tree.levels.every((level) => choices.has(level) || !valuesOf(level, tree, choices).length);

export function sendClaim(choices: Choices, description: string, msisdn: string) {
  const characteristics = [...choices].flatMap(([level, value]) => [
    { key: level.categoryKey, name: value.name ?? '' },
    ...(value.characteristics ?? []).map((one) => ({ key: one.name ?? null, name: one.value ?? null })),
  ]);
  const request = { ...(choices.size > 0 && { characteristics }), description, msisdn };
  return performOnce({ path: '/command', body: { request, actionName: 'CREATE_CLAIM' } });
}
