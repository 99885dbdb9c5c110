import { afterEach, expect, test } from 'vitest';
import { applyConfiguration } from '@/core/settings';
import { isMerchantCode } from './merchant-code';

afterEach(() => applyConfiguration({}));

test.each([
  [
    [8, 6],
    ['123456', 'AB12CD', '12345678'],
    ['1234ABCD', '1234567', ''],
  ],
  [[8], ['12345678'], ['123456', 'ABCD1234']],
  [undefined, ['1', 'Tantie'], ['', 'null']],
])('lengths %j', (lengths, codes, others) => {
  applyConfiguration({ list_reg_exp_pay_merchant: lengths });
  expect([...codes, ...others].filter(isMerchantCode)).toEqual(codes);
});
