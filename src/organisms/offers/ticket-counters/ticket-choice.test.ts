import { expect, test } from 'vitest';
import { choose, mostOf, orderOf, stillOnSale, totalOf } from './ticket-choice';

const items = [
  { id: '20', price: { value: '1500' } },
  { id: '3', price: { value: '0.1' } },
];

test('an order lists the kinds as they were chosen, without those that were taken back', () => {
  let choice = choose(choose(choose(new Map(), '20', 1), '3', 3), '20', 2);
  expect(orderOf(choice, { eventId: 'e', tickets: 'old' })).toEqual({
    eventId: 'e',
    tickets: [
      { ticketId: '20', nbr: 2 },
      { ticketId: '3', nbr: 3 },
    ],
  });
  expect(totalOf(choice, items)).toBe(3000.3);
  choice = choose(choice, '20', 0);
  expect([...choice.keys()]).toEqual(['3']);
});

test.each([
  ['3', '5', 3],
  ['30', '5.0', 5],
  ['3', undefined, 3],
  ['null', '5', 5],
  ['0', '', 0],
  [undefined, undefined, Infinity],
])('of %s left, %s for each customer, one may take %d', (ticketQuantity, nbMaxByUser, most) => {
  expect(mostOf({ ticketQuantity, nbMaxByUser })).toBe(most);
});

test('what others have bought meanwhile is no longer ordered: nobody could take it back', () => {
  const choice = new Map([
    ['vip', 2],
    ['front', 4],
    ['back', 1],
  ]);
  const kinds = [
    { id: 'back', tag: 'ONSALE' },
    { id: 'front', tag: 'ONSALE', ticketQuantity: '3' },
    { id: 'vip', tag: 'ONSALE', ticketQuantity: '0' },
  ];
  expect([...stillOnSale(choice, kinds)]).toEqual([
    ['front', 3],
    ['back', 1],
  ]);
});
