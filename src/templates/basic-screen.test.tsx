// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { registerOrganism } from '@/engine/organisms';
import { S } from '@/l10n/texts';
import { registerInAppScreens } from '@/navigation/in-app-screens';
import { navigate } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { pagesOnTop } from '@/navigation/router/router';
import '@/organisms/balances/account-choice/register';
import { eventually, expectOnTop, pages, startApp } from '@/testing/app-fixture';

test('what is chosen in a sheet for the whole app starts it anew', async () => {
  const items = [{ title: 'Main line', action: { screenName: 'BasicBottomSheetPath' } }];
  const organisms = { lines: { organismName: 'org_list_card_content_detail', items } };
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { organisms } }));
  await startApp(pages('/HomePage', '/Splash'));
  const path = '/BasicBottomSheetPath';
  navigate(path, { routeName: path, typeScreen: 'data', body: { screenName: 'LINES' } });
  await eventually(() => expect(document.body.textContent).toContain('Main line'));
  refreshPage('BasicBottomSheetPath');
  expect(pagesOnTop()).toEqual([path]);
  document.querySelector<HTMLElement>('button[aria-label="Main line"]')?.click();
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

test('the server is told which page is meant, also where only its destination names it', async () => {
  const send = vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: {} }));
  const expectAsked = (body: object) => eventually(() => expect(send.mock.lastCall?.[0].body).toEqual(body));
  await startApp(pages('/HomePage'));
  navigate('/BasicScreenPagePath', { screenName: 'LIST', typeScreen: 'data', body: { line: '2' } });
  await expectAsked({ screenName: 'LIST', line: '2' });
  refreshPage('LIST', { body: { filterValue: 'SMS' } });
  await expectAsked({ screenName: 'LIST', filterValue: 'SMS' });
});

test('a page of the app is found by the name in its request too', async () => {
  registerInAppScreens({ MINE: async () => ({ default: () => 'The app’s own' }) });
  await startApp(pages('/HomePage'));
  navigate('/BasicScreenPagePath', { typeScreen: 'inApp', body: { screenName: 'MINE' } });
  await eventually(() => expect(document.body.textContent).toContain('The app’s own'));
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
