import { expect, test } from 'vitest';
import { isBatchNotificationValid } from './push-inbox';

const NOW = Date.UTC(2024, 5, 1);
const wrapped = (more: Record<string, unknown>) => JSON.stringify({ destinationModel: {}, ...more });

test.each([
  [2159, {}, true],
  [2160, {}, false],
  [-30, {}, true],
  [23, { destinationModel: wrapped({ inbox_lifespan_hours: '24' }) }, true],
  [24, { destinationModel: wrapped({ inbox_lifespan_hours: 24 }) }, false],
  [24, { destinationModel: wrapped({ inbox_lifespan_hours: 'abc' }) }, true],
  [24, { destinationModel: '{}', inbox_lifespan_hours: '24' }, false],
  [24, { destinationModel: 'spoiled' }, true],
])('a notification sent %d hours ago with %j is worth showing: %j', (hours, payload, valid) => {
  const notification = { identifier: 'n', unread: true, date: NOW - hours * 3_600_000, payload };
  expect(isBatchNotificationValid(notification, NOW)).toBe(valid);
});
