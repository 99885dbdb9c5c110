// @vitest-environment jsdom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { PageParams } from '@/engine/organisms';
import { OrgDetailsLListHistoryTransaction } from './view';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));

const week = { screenName: 'HISTORY', period: 'WEEK' };
const json = {
  sectionTitle: 'History',
  filterItems: [
    { label: 'All' },
    { label: 'Week', destination: { screenName: 'HISTORY', body: week } },
    { label: 'Month', destination: { screenName: 'HISTORY', body: { period: 'MONTH' } } },
  ],
};

test.each([
  [{ screenName: 'HISTORY' }, 'All'],
  [week, 'Week'],
  [{ screenName: 'HISTORY', period: 'MONTH' }, 'Month'],
])('the history of %j shows %j as chosen, also when its page is drawn anew', async (asked, chosen) => {
  const place = document.createElement('div');
  await act(async () =>
    createRoot(place).render(
      <PageParams value={asked}>
        <OrgDetailsLListHistoryTransaction json={json} />
      </PageParams>,
    ),
  );
  expect(place.querySelector('select')?.value).toBe(chosen);
});
