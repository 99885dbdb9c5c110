// @vitest-environment jsdom
import { act, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { CodeField } from './code-field';

const told = vi.fn();

/** As where the page closes the keyboard: the word that is still being written is finished at once. */
function finishWord(): void {
  const field = document.querySelector('input');
  field?.dispatchEvent(new CompositionEvent('compositionend', { bubbles: true }));
}

function Page() {
  const [code, setCode] = useState('');
  const hear = (typed: string) => {
    setCode(typed);
    told(typed);
    finishWord();
  };
  return <CodeField length={4} label="Code" value={code} onChanged={hear} />;
}

test('a whole code is told once, also where its page closes the keyboard that still writes it', () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  act(() => createRoot(document.body.appendChild(document.createElement('main'))).render(<Page />));
  const field = document.querySelector('input');
  const write = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set;
  write?.call(field, '2580');
  act(() => field?.dispatchEvent(new InputEvent('input', { bubbles: true, isComposing: true })));
  expect(told.mock.calls).toEqual([['2580']]);
});
