import { expect, test } from 'vitest';
import { formatAmount, formatDateTime, formatNumber } from './formats';
import { S, setLanguage } from './texts';

test.each([
  ['en', 'Fee: 1,234.5 FCFA'],
  ['fr', 'Les frais de transfert sont de 1\u202f234,5 FCFA'],
  ['ar', 'رسوم التحويل: 1,234.5 FCFA'],
] as const)(
  '%s writes an amount as its field does, and fees in its own form with Latin digits',
  async (code, fees) => {
    await setLanguage(code);
    expect(formatAmount(1234.5, 'FCFA')).toBe('1 234.5\u00a0FCFA');
    expect(S.label_transfer_fees(formatNumber(1234.5))).toBe(fees);
  },
);

test('an amount that the server wrote stays as it is', () => {
  expect(formatAmount('12 500,00', 'FCFA')).toBe('12 500,00\u00a0FCFA');
  expect(formatAmount('******', undefined)).toBe('******');
});

test.each([
  ['2 minutes ago', new Date(2024, 2, 1, 0, 27, 1), 'Now'],
  ['3 minutes ago', new Date(2024, 2, 1, 0, 27), '3 min'],
  ['in 5 hours', new Date(2024, 2, 1, 5, 30), '5 h'],
  ['the day before, 24 hours ago', new Date(2024, 1, 29, 0, 20), 'Yesterday'],
  ['the day before that, 25 hours ago', new Date(2024, 1, 28, 23, 30), '28-02-2024'],
])('%s', async (_, time, text) => {
  await setLanguage('en');
  expect(formatDateTime(time, new Date(2024, 2, 1, 0, 30))).toBe(text);
});
