import { expect, test } from 'vitest';
import { Fees, feeOf } from './fees';

const bands = {
  intervals: [
    { min_amount: 0, max_amount: 5000, fees_amount: 100 },
    { min_amount: 5000, max_amount: 9000, fees_amount: 200 },
    { min_amount: 9001, max_amount: 9500 },
  ],
};

test.each([
  [{ pourcentage: 1.5 }, '1 000', 15],
  [{ pourcentage: 2, ...bands }, '1050,25', 21.01],
  [{ pourcentage: 0 }, '1000', 0],
  [{ intervals: [{ min_amount: '10 000', fees_amount: '50,0' }] }, '12000', 50],
  [bands, '5000', 100],
  [bands, '9000', 200],
  [bands, '9200', undefined],
  [bands, '12000', undefined],
  [bands, 'abc', undefined],
  [{ intervals: [] }, '1000', undefined],
  [undefined, '1000', undefined],
])('%j takes for %s: %s', (fees, amount, fee) => {
  expect(feeOf(Fees.safeParse(fees).data, amount)).toBe(fee);
});
