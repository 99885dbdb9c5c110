import { expect, test } from 'vitest';
import { ItemStoryDto, itemStoryOf } from './stories';

const image = (values: Record<string, string>) => ({
  image: Object.entries(values).map(([isoCode, value]) => ({ isoCode, value })),
});

test.each([
  [
    { picto: image({ FR: '/a', EN: '/b' }), galery: [image({ fr: '/c', en: '/d' }), image({ fr: '/e' })] },
    'https://x/b',
    ['https://x/d', 'https://x/e'],
  ],
  [{ galery: [image({}), image({ en: '/e' })] }, 'https://x', ['https://x/e']],
  [{}, 'https://x', []],
])(
  'a story shows its cover and its whole gallery in the customer’s language: %#',
  (json, cover, pictures) => {
    const story = itemStoryOf(ItemStoryDto.parse(json), 'https://x', 'en');
    expect(story.thumbnail?.value).toBe(cover);
    expect(story.items?.map(({ value }) => value)).toEqual(pictures);
  },
);
