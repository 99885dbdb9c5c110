import { expect, test } from 'vitest';
import { directionsTo } from './record';

test('a place cannot add anything of its own to the link that leads there', () => {
  const link = new URL(directionsTo({ lat: '5.33', lon: '-4.02&query=elsewhere#x' }));
  expect([...link.searchParams]).toEqual([
    ['api', '1'],
    ['query', '5.33,-4.02&query=elsewhere#x'],
    ['directionsmode', 'driving'],
  ]);
});
