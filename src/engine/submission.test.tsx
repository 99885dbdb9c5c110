// @vitest-environment jsdom
import { ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test } from 'vitest';
import type { Outcome } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import { useCheck, useSubmission } from './submission';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

type Use = typeof useCheck;
let send: ReturnType<Use>;

function Page({ use: useHook }: { use: Use }) {
  send = useHook();
  return null;
}

test.each([
  ['what is sent is sent once, and its wait stays', useSubmission, ['first'], ['first']],
  ['a check that was called off decides nothing', useCheck, ['first', 'second'], ['second']],
])('Back during the wait, then two more taps: %s', async (_, useHook, sent, told) => {
  const asked: string[] = [];
  const heard: string[] = [];
  const answers: (() => void)[] = [];
  const tap = (name: string) =>
    send(
      () => {
        asked.push(name);
        return new Promise<Outcome<string>>((resolve) => answers.unshift(() => resolve(ok(name))));
      },
      (answer) => heard.push(answer),
    );
  await act(async () => createRoot(document.createElement('div')).render(<Page use={useHook} />));

  const taps = [tap('first')];
  messenger.state.loadings[0]?.close();
  await new Promise((next) => setTimeout(next));
  taps.push(tap('second'), tap('third'));
  expect(messenger.state.loadings).toHaveLength(1);
  for (const answer of answers) answer();
  await Promise.all(taps);
  expect([asked, heard, messenger.state.loadings]).toEqual([sent, told, []]);
});
