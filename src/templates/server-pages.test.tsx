// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { eventually, expectOnTop, pages, startApp } from '@/navigation/app-fixture';
import { navigate } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { openPages } from '@/navigation/router';
import './routes';

test('what is chosen in a sheet for the whole app starts it anew', async () => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { screenTitle: 'Your lines' } }));
  await startApp(pages('/HomePage', '/Splash'));
  const path = '/BasicBottomSheetPath';
  navigate(path, { routeName: path, typeScreen: 'data', body: { screenName: 'LINES' } });
  await eventually(() => expect(document.body.textContent).toContain('Your lines'));
  refreshPage('BasicBottomSheetPath');
  expect(openPages()).toEqual([path]);
  refreshPage('BasicBottomSheetPath', { body: { line: '2' } });
  await expectOnTop('/Splash');
});
