// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { runnerTexts } from '../texts';
import { FormManager } from './form-manager';
import { readComponent } from './kinds';

const CODE = { format: 'numeric', countdown: false, expires_in_seconds: 0, seems_expired: 'late' };
const WORDS = { label: '', theme: '', placeholder: '', expired_message: '', expires_in_message: '' };

function formOf(type: string, data: object) {
  const component = readComponent({
    type,
    data: { name: 'f', type: 'text', list: [], ...CODE, ...WORDS, ...data },
  });
  return new FormManager([component], runnerTexts.eng);
}

const MARCH = { minimum_date: '2024-03-01', maximum_date: '2024-03-31' };

test.each([
  ['input', { min_length: 3 }, '', undefined],
  ['input', { max_length: 1 }, 'e\u0301', undefined],
  ['input', { max_length: 1 }, 'ab', 'Field must be at most 1 characters'],
  ['input', { min_number: 5 }, '5', undefined],
  ['input', { min_number: 5 }, '1a', undefined],
  ['input', { min_number: 5 }, '4.5', 'Field must be greater than or equal to 5'],
  ['input', { regex: '([', must_contain_digit: true }, 'a', 'Field must contain at least one 0-9 character'],
  ['input', { is_required: true, error_message: 'Ours' }, '', 'Ours'],
  ['o-otp', { regex: '^a$' }, '1', undefined],
  ['dropdown', { is_required: true }, '', undefined],
  ['radiobutton', { is_required: true }, 0, undefined],
  ['date-picker', MARCH, '2024-03-01T00:00:00.000Z', undefined],
  ['date-picker', MARCH, '2024-02-29T00:00:00.000Z', 'Field must be on or after 3/1/2024'],
  ['date-picker', MARCH, '2024-04-01T00:00:00.000Z', 'Field must be on or before 3/31/2024'],
  ['date-picker', { ...MARCH, minimum_date: '2025-01-01' }, '2024-06-01T00:00:00.000Z', undefined],
])('%s with %j says to %j: %s', (type, rules, value, error) => {
  const manager = formOf(type, rules);
  manager.setValue('f', value);
  expect(manager.shownError('f')).toBeUndefined();
  manager.forceDisplayError();
  expect(manager.shownError('f')).toBe(error);
});

test.each([
  ['date-picker', { initial_value: '2024-03-05' }, { f: '2024-03-05T00:00:00.000Z' }],
  ['date-picker', { initial_value: '2024-03-05T01:00:00+02:00' }, { f: '2024-03-04T23:00:00.000Z' }],
  ['date-picker', { initial_value: 'soon' }, { f: null }],
  ['o-otp', {}, { f: '', late: false }],
  ['slider', {}, {}],
])('%s with %j starts as %j', (type, data, form) => {
  expect(formOf(type, data).state.form).toEqual(form);
});
