// @vitest-environment jsdom
import { useLayoutEffect } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { messenger } from '@/design/feedback/messenger';
import {
  eventually,
  expectBackSteps,
  expectOnTop,
  flow,
  given,
  pages,
  startApp,
  tabs,
} from '@/testing/app-fixture';
import type { AnyPageProps } from '../routes';
import { useOwnBack } from './own-back';
import { goBack, pagesOnTop, popTo, popToRoot, push, resetTo, showTab } from './router';

const onBack = vi.fn();
const AsksBeforeLeaving = (props: AnyPageProps) => {
  useOwnBack(onBack);
  useLayoutEffect(() => void given.set('/Asks', props));
  return null;
};

beforeEach(async () => {
  given.clear();
  await startApp({
    ...tabs('/Home', '/TabA', '/TabB'),
    ...flow('/Flow', '/Step1', '/Step2'),
    ...pages('/Page', '/Other'),
    '/Asks': { page: async () => ({ default: AsksBeforeLeaving }) },
  });
  await expectOnTop('/Home', '/TabA');
  await expectBackSteps(0);
});

test('a page opens in the innermost open flow that has it, and Back undoes one step at a time', async () => {
  const opened: [page: string, ...top: string[]][] = [
    ['/Flow', '/Flow', '/Step1'],
    ['/Step2', '/Flow', '/Step2'],
    ['/Page', '/Page'],
    ['/Flow', '/Flow', '/Step1'],
  ];
  for (const [page, ...top] of opened) {
    push({ page });
    await expectOnTop(...top);
  }
  showTab('/TabB');

  const back = [['/Page'], ['/Flow', '/Step2'], ['/Flow', '/Step1'], ['/Home', '/TabB'], ['/Home', '/TabA']];
  for (const [pressed, top] of back.entries()) {
    await expectBackSteps(back.length - pressed);
    history.back();
    await expectOnTop(...top);
  }
  await expectBackSteps(0);
  goBack();
  expect(pagesOnTop()).toEqual(['/Home', '/TabA']);
});

test('results reach the caller that asked, and a page closes itself alone', async () => {
  const heard: unknown[] = [];
  push({ page: '/Page', data: 1, onResult: (result) => heard.push(['first', result]) });
  await expectOnTop('/Page');
  const first = given.get('/Page');
  push({ page: '/Other' });
  push({ page: '/Page', data: 2, onResult: (result) => heard.push(['second', result]) });
  await eventually(() => expect(given.get('/Page')?.data).toBe(2));

  first?.onResult('a');
  given.get('/Page')?.onResult('b');
  expect(heard).toEqual([
    ['first', 'a'],
    ['second', 'b'],
  ]);

  first?.close();
  first?.close();
  await expectBackSteps(2);
  goBack();
  await expectOnTop('/Other');
});

test('the only page of a flow takes the flow along', async () => {
  push({ page: '/Flow', inner: { page: '/Step2', data: 'code' } });
  await expectOnTop('/Flow', '/Step2');
  expect(given.get('/Step2')?.data).toBe('code');
  given.get('/Step2')?.close();
  await expectOnTop('/Home', '/TabA');
});

test('the first page of a flow makes way for the one that it has opened', async () => {
  push({ page: '/Flow' });
  await expectOnTop('/Flow', '/Step1');
  push({ page: '/Step2' });
  await expectOnTop('/Flow', '/Step2');
  given.get('/Step1')?.close();
  await expectBackSteps(1);
  expect(pagesOnTop()).toEqual(['/Flow', '/Step2']);

  given.get('/Home')?.close();
  goBack();
  await expectOnTop('/Home', '/TabA');
});

test('going back over several pages at once leaves as many steps as pages', async () => {
  for (const page of ['/Page', '/Flow', '/Other']) push({ page });
  await expectBackSteps(3);
  expect(popTo('/Page')).toBe(true);
  expect(popTo('/Elsewhere')).toBe(false);
  push({ page: '/Other' });
  await expectOnTop('/Other');
  await expectBackSteps(2);
  popToRoot();
  await expectOnTop('/Home', '/TabA');
  await expectBackSteps(0);
});

test('a page can answer Back itself, and a further Back its question, but not keep the customer', async () => {
  const answered = vi.fn();
  onBack.mockImplementation(() => messenger.showDialog({}).then(answered));
  push({ page: '/Asks' });
  // Back would close a page that is still loading.
  await expectOnTop('/Asks');
  await expectBackSteps(1);
  history.back();
  await eventually(() => expect(onBack).toHaveBeenCalledOnce());
  expect(pagesOnTop()).toEqual(['/Asks']);
  await expectBackSteps(2);
  history.back();
  await eventually(() => expect(answered).toHaveBeenCalledOnce());
  expect(onBack).toHaveBeenCalledOnce();
  await expectBackSteps(1);
  resetTo({ page: '/Page' });
  await expectOnTop('/Page');
  await expectBackSteps(0);
});

test.each([
  ['callsOff', 1, [], undefined],
  ['hides', 1, [], 'answer'],
  ['waits', 1, ['waits'], 'answer'],
  // The phone has skipped an entry.
  ['waits', 2, ['waits'], 'answer'],
] as const)('Back during a wait that %s, %i step, closes no page', async (back, steps, left, heard) => {
  push({ page: '/Page' });
  await expectBackSteps(1);
  let answer = (_: string) => {};
  const question = new Promise<string>((resolve) => {
    answer = resolve;
  });
  const outcome = messenger.cover(question, back as 'callsOff');
  await expectBackSteps(2);
  const pressed = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  history.go(-steps);
  await pressed;
  expect(messenger.state.loadings.map((loading) => loading.back)).toEqual(left);
  await expectBackSteps(1 + left.length);

  answer('answer');
  expect(await outcome).toBe(heard);
  expect(pagesOnTop()).toEqual(['/Page']);
  await expectBackSteps(1);
});
