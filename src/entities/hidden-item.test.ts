import { expect, test } from 'vitest';
import { HiddenItem, isHidden } from './hidden-item';

test('an item stays hidden until its moment', () => {
  const item = HiddenItem.parse({ itemId: '1', hideUntil: '2025-06-14T10:00:00.000Z' });
  expect(isHidden(item, new Date('2025-06-14T09:59:59.999Z'))).toBe(true);
  expect(isHidden(item, new Date('2025-06-14T10:00:00.000Z'))).toBe(false);
  expect(isHidden({ itemId: '1' })).toBe(false);
  expect(isHidden(HiddenItem.parse({ hideUntil: 'tomorrow' }))).toBe(false);
});
