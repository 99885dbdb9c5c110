// @vitest-environment jsdom
import { ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test } from 'vitest';
import type { Outcome } from '@/core/failures';
import { useLoaded } from './use-loaded';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

type Load = () => Promise<Outcome<string>>;
const Answer = ({ load }: { load: Load }) => useLoaded(load).value;

test('an answer that comes after the one to a later question isn’t shown', async () => {
  const page = document.createElement('div');
  const root = createRoot(page);
  const ask = async () => {
    let answer = (_: string) => {};
    const asked = new Promise<Outcome<string>>((resolve) => {
      answer = (text) => resolve(ok(text));
    });
    const load = () => asked;
    await act(async () => root.render(<Answer load={load} />));
    return (text: string) => act(async () => answer(text));
  };
  const answerFirst = await ask();
  const answerSecond = await ask();
  await answerSecond('newer');
  await answerFirst('older');
  expect(page.textContent).toBe('newer');
});
