import * as z from 'zod/mini';
import { flag, opt, text } from './codecs';
import { DestinationModel } from './destination';
import { Thumbnail } from './thumbnail';

/** What nearly every block of a page begins with. */
export const organismHead = { organismName: opt(text), sectionTitle: opt(text) };

/** What a block shows when it has nothing to list. */
export const emptyState = {
  checkEmpty: flag,
  isEmpty: flag,
  title: opt(text),
  message: opt(text),
  thumbnail: opt(Thumbnail),
  /** Of the button that leads on. */
  label: opt(text),
};

export const showsEmptyState = (block: { checkEmpty?: boolean; isEmpty?: boolean }) =>
  Boolean(block.checkEmpty && block.isEmpty);

/** The link beside a section's title. */
export const SeeAll = z.object({
  label: opt(text),
  /** Whether `label` is shown. */
  show: flag,
  destination: opt(DestinationModel),
  contentTitle: opt(text),
  icon: opt(text),
  iconTestKey: opt(text),
  testKey: opt(text),
  titleTestKey: opt(text),
});
export type SeeAll = z.output<typeof SeeAll>;

/** A section title with a tag beside it. */
export const ItemSectionTitleTag = z.object({
  organismName: opt(text),
  title: opt(text),
  /** Of the tag. */
  label: opt(text),
  destination: opt(DestinationModel),
});
export type ItemSectionTitleTag = z.output<typeof ItemSectionTitleTag>;

export const TagFilter = z.object({ label: opt(text) });
export type TagFilter = z.output<typeof TagFilter>;
