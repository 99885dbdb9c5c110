import { expect, test } from 'vitest';
import { ItemStoryDto, itemStoryOf } from './stories';

const image = (...values: string[]) => ({ image: values.map((value) => ({ isoCode: 'fr', value })) });

test.each([
  [{ picto: image('/a', '/b'), galery: [image('/c', '/d'), image('/e')] }, 'https://x/a', ['https://x/c']],
  [{ galery: [image(), image('/e')] }, 'https://x', []],
  [{}, 'https://x', []],
])('a story shows its cover and the first picture of its gallery: %#', (json, cover, pictures) => {
  const story = itemStoryOf(ItemStoryDto.parse(json), 'https://x');
  expect(story.thumbnail?.value).toBe(cover);
  expect(story.items?.map(({ value }) => value)).toEqual(pictures);
});
