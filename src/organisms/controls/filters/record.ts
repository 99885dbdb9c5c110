import * as z from 'zod/mini';
import { ItemDataCardCover } from '@/entities/cards';
import { flag, opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';

const filter = {
  /** The page to load again without a filter. */
  destinationClear: opt(DestinationModel),
  /** The page to load again with the choice; its body also tells what is chosen already. */
  destinationShow: opt(DestinationModel),
};

/** One choice. */
export const OrgFilterCategory = z.object({
  ...filter,
  sectionTitle: opt(text),
  subTitle: opt(text),
  items: opt(z.array(ItemDataCardCover)),
  filterValue: opt(text),
});
export type OrgFilterCategory = z.output<typeof OrgFilterCategory>;

const Filters = z.object({ title: opt(text), items: opt(z.array(ItemDataCardCover)) });

/** One choice in each group, and a range of dates. */
export const OrgFilterCategoryMultipleEntity = z.object({
  ...filter,
  sectionTitle: opt(text),
  subTitle: opt(text),
  filtres: opt(z.array(Filters)),
  filterValue: opt(text),
  withDate: flag,
});
export type OrgFilterCategoryMultipleEntity = z.output<typeof OrgFilterCategoryMultipleEntity>;

/** Any number of choices. */
export const OrgFilterCategoryMultiChoice = z.object({
  ...filter,
  title: opt(text),
  subtitle: opt(text),
  items: opt(z.array(ItemDataCardCover)),
  filtres: opt(z.array(Filters)),
  startDate: opt(text),
  endDate: opt(text),
  withDate: opt(z.boolean()),
  filterValues: opt(z.array(text)),
});
export type OrgFilterCategoryMultiChoice = z.output<typeof OrgFilterCategoryMultiChoice>;
