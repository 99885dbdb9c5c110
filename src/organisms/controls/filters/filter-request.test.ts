// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { isoDay } from '@/core/dates';
import {
  appliedChoice,
  appliedChoices,
  appliedGroupChoices,
  bodyWithChoice,
  bodyWithChoices,
  bodyWithGroupChoices,
  latestDay,
} from './filter-request';

const food = { id: '1', label: 'Bars &amp; caf&eacute;s' };
const music = { id: '2', label: 'Music' };

test('what is applied already is chosen, however its label was escaped', () => {
  const items = [{ id: '0' }, food, music];
  expect(appliedChoice({ items, destinationShow: { body: { filterValue: 'Bars & cafés' } } })).toBe(food);
  expect(appliedChoice({ items, destinationShow: { body: {} } })).toBeUndefined();
  expect(appliedChoices({ items, destinationShow: { body: { filterValues: ['2'] } } })).toEqual([music]);
  const byNumber = { items, destinationShow: { body: { filterValues: [1, 2] } } };
  expect(appliedChoices(byNumber)).toEqual([food, music]);
  expect(bodyWithChoices(byNumber, [music])).toEqual({ filterValues: ['2'] });
  const filterValueMultiple = { '1': 'Music', '7': 'Music', x: 'Music' };
  const filtres = [{ items }, { items }];
  expect(appliedGroupChoices({ filtres, destinationShow: { body: { filterValueMultiple } } })).toEqual({
    '1': music,
  });
});

test.each([
  [{ filterValue: 'OLD' }, { filterValue: 'Bars & cafés' }],
  [
    { filterValue: 'RESOLVED', screenName: 'CLAIMS_LIST' },
    { filterValue: 'RESOLVED', screenName: 'CLAIMS_LIST' },
  ],
  [{ categoryId: '3' }, { categoryId: '3' }],
])('one choice turns the body %j into %j', (body, expected) => {
  expect(bodyWithChoice({ ...food, action: { body } })).toEqual(expected);
});

test('choices in groups are sent by position, dates only where they are asked for', () => {
  const destinationShow = { body: { screenName: 'HISTORY' } };
  const body = { screenName: 'HISTORY', filterValueMultiple: { '1': 'Bars & cafés' } };
  const dates = { startDate: '2025-06-01' };
  expect(bodyWithGroupChoices({ destinationShow }, { '1': food }, dates)).toEqual(body);
  expect(bodyWithGroupChoices({ destinationShow, withDate: true }, { '1': food }, dates)).toEqual({
    ...body,
    startDate: '2025-06-01',
    endDate: null,
  });
});

test('any number of choices is sent by id, also where the page had no such filter yet', () => {
  const choices = [food, { label: 'No id' }, music];
  expect(bodyWithChoices({ destinationShow: { body: { filterValues: [] } } }, choices)).toEqual({
    filterValues: ['1', '2'],
  });
  expect(bodyWithChoices({ destinationShow: { body: { a: 1 } } }, choices)).toEqual({
    a: 1,
    filterValues: ['1', '2'],
  });
});

test('an applied id that has no chip stays in the request, before the new choices', () => {
  const items = [{ id: 'a' }, { id: 'b' }];
  const entity = { items, destinationShow: { body: { filterValues: ['own', 'a'] } } };
  expect(bodyWithChoices(entity, items.slice(1))).toEqual({ filterValues: ['own', 'b'] });
});

test.each([
  ['America/New_York', '2026-01-02T02:00Z', '2026-01-02'],
  ['Africa/Abidjan', '2026-01-02T02:00Z', '2026-01-02'],
  ['Europe/Paris', '2026-01-01T23:30Z', '2026-01-02'],
])('in %s at %s, the latest day of a history is %s', (zone, now, day) => {
  vi.stubEnv('TZ', zone);
  expect(isoDay(latestDay(new Date(now)))).toBe(day);
  vi.unstubAllEnvs();
});
