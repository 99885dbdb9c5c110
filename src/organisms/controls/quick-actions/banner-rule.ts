import type { ItemDataCardCover } from '@/entities/cards';

/**
 * Parts the big block's actions into the pages of its banner and the tiles: a cover goes before a banner, and without
 * either the first action is the banner.
 */
export function bannerOf(actions: ItemDataCardCover[]) {
  const cover = actions.find(({ coverType }) => coverType === 'COVER');
  const first = cover ?? actions.find(({ coverType }) => coverType === 'BANNER') ?? actions[0];
  const pages = first?.coverType === 'BANNER' ? (first.coverItems ?? []) : [first].filter((page) => !!page);
  return { pages, tiles: actions.filter((action) => action !== first) };
}
