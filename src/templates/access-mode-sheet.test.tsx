// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { accessModeDestination } from '@/app-state/access';
import { http } from '@/core/http-client';
import { navigate } from '@/navigation/navigate';
import { openPages } from '@/navigation/router/router';
import { eventually, expectOnTop, pages, startApp } from '@/testing/app-fixture';

const SHEET = '/AccessModeBottomSheetPagePath';
const send = vi.spyOn(http, 'send');

beforeEach(async () => {
  send.mockReset();
  Object.assign(accessModeDestination, { walletAccessGranted: false, lineAccessGranted: false });
  await remember({ token: 'token' });
  await startApp(pages('/HomePage'));
  await expectOnTop('/HomePage');
});

const tryAgain = () =>
  eventually(() => {
    const button = [...document.querySelectorAll('button')].find(
      ({ textContent }) => textContent === 'Try again',
    );
    expect(button).toBeDefined();
    button?.click();
  });

test.each([
  ['WALLET', { verify: true, blocked: true }, true],
  ['WALLET', { verify: false }, false],
  ['LINE', { verify: false }, true],
  ['LINE', {}, true],
  ['LINE', { verify: true }, false],
] as const)('asked once more, the server opens the %s with %j: %s', async (accessTo, body, isGranted) => {
  send.mockResolvedValue(ok({ status: 200, body }));
  const proceed = vi.fn();
  navigate(SHEET, { apiFailed: true, accessTo }, proceed);
  await tryAgain();
  await eventually(() => expect(send).toHaveBeenCalledOnce());
  // A refusal is explained by a second sheet.
  await expectOnTopNow(isGranted ? '/HomePage' : SHEET);
  expect(proceed).toHaveBeenCalledTimes(isGranted ? 1 : 0);
  expect(accessModeDestination).toEqual({
    walletAccessGranted: isGranted && accessTo === 'WALLET',
    lineAccessGranted: isGranted && accessTo === 'LINE',
  });
});

const expectOnTopNow = (path: string) =>
  eventually(() => {
    expect(openPages()).toEqual([path]);
    expect(document.querySelector('[role="dialog"]')?.textContent ?? '').not.toContain('Try again');
  });
