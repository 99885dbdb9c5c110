// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { registerOrganism } from '@/engine/organisms';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { pagesOnTop } from '@/navigation/router/router';
import { eventually, expectOnTop, pages, startApp } from '@/testing/app-fixture';

test('what is chosen in a sheet for the whole app starts it anew', async () => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { screenTitle: 'Your lines' } }));
  await startApp(pages('/HomePage', '/Splash'));
  const path = '/BasicBottomSheetPath';
  navigate(path, { routeName: path, typeScreen: 'data', body: { screenName: 'LINES' } });
  await eventually(() => expect(document.body.textContent).toContain('Your lines'));
  refreshPage('BasicBottomSheetPath');
  expect(pagesOnTop()).toEqual([path]);
  refreshPage('BasicBottomSheetPath', { body: { line: '2' } });
  await expectOnTop('/Splash');
});

test('a page is loaded again under the name that its destination gave it', async () => {
  const send = vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { screenTitle: 'Before' } }));
  await startApp(pages('/HomePage'));
  navigate('/BasicScreenPagePath', {
    screenName: 'CHOICE',
    typeScreen: 'data',
    body: { screenName: 'LIST' },
  });
  await eventually(() => expect(document.body.textContent).toContain('Before'));
  send.mockResolvedValue(ok({ status: 200, body: { screenTitle: 'After' } }));
  refreshPage('CHOICE');
  await eventually(() => expect(document.body.textContent).toContain('After'));
});

async function openBlocks(organisms: object): Promise<void> {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { organisms } }));
  await startApp(pages('/HomePage'));
  navigate('/BasicScreenPagePath', { typeScreen: 'data', body: { screenName: 'BLOCKS' } });
}

test('a block that breaks, or is none, leaves its neighbours standing', async () => {
  registerOrganism('org_shout', {
    view:
      async () =>
      ({ json }) =>
        (json.text as string).toUpperCase(),
  });
  await openBlocks({
    none: 'text',
    unknown: { organismName: 'org_unknown' },
    broken: { organismName: 'org_shout' },
    sound: { organismName: 'org_shout', text: 'still here' },
  });
  await eventually(() => expect(document.body.textContent).toContain('STILL HERE'));
});

test('a page whose block’s code doesn’t arrive says so, and the next try can succeed', async () => {
  let isReachable = false;
  registerOrganism('org_far', {
    view: async () => (isReachable ? () => 'Arrived' : Promise.reject(new TypeError('Failed to fetch'))),
  });
  await openBlocks({ far: { organismName: 'org_far' } });
  await eventually(() => expect(document.body.textContent).toContain(S.title_error_general));
  isReachable = true;
  [...document.querySelectorAll('button')]
    .find(({ textContent }) => textContent === S.label_btn_try_again)
    ?.click();
  await eventually(() => expect(document.body.textContent).toContain('Arrived'));
});

test.each([
  ['/BasicScreenPagePath', { screenTitle: 'Offers' }, 'Offers', 1],
  ['/BasicBottomSheetPath', { screenTitle: 'Offers' }, 'Offers', 0],
  ['/BasicBottomSheetPath', '<html>', S.title_error_general, 1],
] as const)('%s with %j: no destination takes the way back from it', async (path, body, title, bars) => {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body }));
  await startApp(pages('/HomePage'));
  navigate(path, { typeDestination: 'bottomSheet', typeScreen: 'data', body: { screenName: 'OFFERS' } });
  const seen = (selector: string) =>
    [...document.querySelectorAll(selector)].filter((one) => !one.closest('[data-layer="leaving"]'));
  await eventually(() => expect(seen('h1').map(({ textContent }) => textContent)).toEqual([title]));
  expect(seen(`[aria-label="${S.label_btn_back}"]`)).toHaveLength(bars);
});
