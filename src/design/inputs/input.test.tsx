// @vitest-environment jsdom
import { act, type ComponentProps, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test } from 'vitest';
import { Cubit } from '@/core/cubit';
import { useCubit } from '@/core/use-cubit';
import { BasicInput } from './input';

type Rules = Partial<ComponentProps<typeof BasicInput>>;

let known = '';

function Page(rules: Rules) {
  const [value, setValue] = useState('');
  known = value;
  return <BasicInput {...rules} value={value} onChanged={setValue} />;
}

/** Writes the texts into a field one after another, and gives what it shows of the last and what its page knows. */
function write(rules: Rules, texts: string[]) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const page = document.createElement('main');
  act(() => createRoot(page).render(<Page {...rules} />));
  const field = page.querySelector<HTMLInputElement>('input, textarea');
  const { set } = Object.getOwnPropertyDescriptor(field?.constructor.prototype, 'value') ?? {};
  for (const text of texts) {
    set?.call(field, text);
    act(() => field?.dispatchEvent(new InputEvent('input', { bubbles: true })));
  }
  return { shown: field?.value, known };
}

test.each<[string, Rules, string[], string, string]>([
  ['a first word', {}, ['Awa '], 'Awa ', 'Awa'],
  ['a second word', {}, ['Awa ', 'Awa K'], 'Awa K', 'Awa K'],
  ['a pasted number', {}, ['\u202a07\u00a008\u202c'], '07 08', '07 08'],
  ['a code of digits', { isCode: true, maxLength: 6 }, ['100 245 '], '100 245 ', '100245'],
  ['a code too long', { isCode: true, maxLength: 6 }, ['100245', '1002456'], '100245', '100245'],
  ['another code', { isCode: true }, [' CI 004'], ' CI 004', 'CI 004'],
  ['a hidden code', { obscureText: true }, ['٢٥٨٠'], '2580', '2580'],
  ['a password', { obscureText: true }, ['a–\u00a0b '], 'a–\u00a0b ', 'a–\u00a0b '],
  [
    'a message',
    { maxLines: 3 },
    ['Ça – «\u202foui\u202f» \n'],
    'Ça – «\u202foui\u202f» \n',
    'Ça – «\u202foui\u202f» \n',
  ],
])('%s', (_, rules, texts, shown, known) => {
  expect(write(rules, texts)).toEqual({ shown, known });
});

class Form extends Cubit<{ text: string }> {
  change = (text: string) => this.emit({ text });
}

function HeldPage({ form }: { form: Form }) {
  return <BasicInput value={useCubit(form, ({ text }) => text)} onChanged={form.change} />;
}

test('a phone’s keyboard writes its second word undisturbed where a state holder tells of it later', async () => {
  const form = new Form({ text: '' });
  const page = document.createElement('main');
  await act(async () => createRoot(page).render(<HeldPage form={form} />));
  const field = page.querySelector<HTMLInputElement>('input');
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const left: unknown[] = [];
  for (const text of ['San ', 'San P', 'San Pé']) {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, text);
    field?.dispatchEvent(new InputEvent('input', { bubbles: true, isComposing: !text.endsWith(' ') }));
    left.push(field?.value);
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect([left, form.state.text]).toEqual([['San ', 'San P', 'San Pé'], 'San Pé']);
});
