// @vitest-environment jsdom
import type { ComponentType } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import type { OrganismProps } from '@/engine/organisms';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { OrgDetailHeaderCard } from './offers/details-summary/view';
import { OrgCardLInformationListMix } from './offers/line-offers/large';
import { OrgCardSInformationSingleList } from './offers/line-offers/single-list';
import { OrgSubscribeNow } from './offers/subscribe/view';
import { ticketTexts } from './offers/ticket-counters/texts';
import { OrgListTickets } from './offers/tickets/view';
import { OrgCardBills } from './transactions/bill/bill-card';

vi.stubGlobal('matchMedia', () => new EventTarget());
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);

const place = document.body.appendChild(document.createElement('main'));
const root = createRoot(place);

const unlimited = { title: 'Pass', items: [{ value: '', currency: 'Illimité' }] };
const seeAll = { label: 'All', show: 'true', destination: {} };

test.each<[string, ComponentType<OrganismProps>, JsonMap, string[]]>([
  [
    'conditions without lines, and a price with its currency in one text',
    OrgDetailHeaderCard,
    { price: { value: '5 000 FCFA' }, description: { body: 'For a day' } },
    ['5 000 FCFA', 'For a day'],
  ],
  [
    'how much there is without a limit',
    OrgCardLInformationListMix,
    { items: [{ items: [unlimited] }] },
    ['Illimité'],
  ],
  [
    'a title, a link and the app’s own mark where nothing is said of an empty list',
    OrgCardSInformationSingleList,
    { sectionTitle: 'Offers', seeAll, items: [{ ...unlimited, tag: 'NEW' }] },
    ['Offers', 'All', S.label_status_is_new, 'Illimité'],
  ],
  ['that a code is still to come', OrgListTickets, { items: [{ qrCode: {} }] }, [ticketTexts().codeToCome]],
])('a block shows %s', (_, Block, json, texts) => {
  flushSync(() => root.render(<Block json={json} />));
  for (const text of texts) expect(place.textContent?.replaceAll('\u00a0', ' ')).toContain(text);
  expect(place.querySelector('[role=img]')).toBeNull();
});

test.each([
  ['UNPAID', S.label_unpaid],
  ['PARTIALLY_PAID', `${S.label_left_to_pay} 3 400 FCFA`],
  ['In dispute', 'In dispute'],
  [undefined, ''],
])('a bill in the state %s is called “%s”', (state, tag) => {
  const act = () => {};
  const bill = { title: 'Bill', state, expired: false, amount: { value: '3400', currency: 'FCFA' } };
  flushSync(() =>
    root.render(
      <OrgCardBills
        {...{ bill }}
        isSelected={false}
        onSelected={act}
        onView={act}
        onDownload={act}
        onShare={act}
      />,
    ),
  );
  const head = place.querySelector('h2')?.parentElement;
  expect(head?.textContent?.replaceAll('\u00a0', ' ')).toBe(`Bill${tag}`);
});

test('a button that leads nowhere looks so', () => {
  flushSync(() => root.render(<OrgSubscribeNow json={{ label: 'Subscribe' }} />));
  expect(place.querySelector('button')?.disabled).toBe(true);
});
