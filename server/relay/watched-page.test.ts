// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { repeatingPage } from './watched-page';

test('a form goes on with fields of any name', () => {
  const fields = ['append', 'setAttribute', 'action', 'submit'].map((name): [string, string] => [name, '1']);
  const submit = vi.spyOn(HTMLFormElement.prototype, 'submit').mockImplementation(() => {});
  document.write(repeatingPage([], 'https://bank.example/', fields));
  const [form] = submit.mock.contexts as HTMLFormElement[];
  expect(form?.getAttribute('action')).toBe('https://bank.example/');
  expect([...new FormData(form)]).toEqual(fields);
});
