import { expect, test } from 'vitest';
import { bannerOf } from './banner-rule';
import { OrgQuickActionsEntity } from './record';

const a = { label: 'A', coverType: 'COVER' };
const b = { label: 'B' };
const c = { label: 'C', coverType: 'BANNER', coverItems: [{ label: 'P1' }, { label: 'P2' }] };

test.each([
  [[a, b, c], ['A'], ['B', 'C']],
  [[c, b, a], ['A'], ['C', 'B']],
  [[b, c], ['P1', 'P2'], ['B']],
  [[b, { label: 'D' }], ['B'], ['D']],
  [[b], ['B'], []],
  [[], [], []],
])('%j', (quickActions, pages, tiles) => {
  const parts = bannerOf(OrgQuickActionsEntity.parse({ quickActions }).quickActions ?? []);
  expect(parts.pages.map(({ label }) => label)).toEqual(pages);
  expect(parts.tiles.map(({ label }) => label)).toEqual(tiles);
});
