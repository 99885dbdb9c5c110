// @vitest-environment jsdom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import { log } from '@/core/log';
import { OrganismList } from '@/engine/organism-list';
import { renderTemplate } from '@/engine/render-template';
import { UnreadBlock } from '@/engine/unread-block';
import { ItemDataCardCoverMax } from '@/entities/cards';
import type { JsonMap } from '@/entities/codecs';
import { OrgConfirmPaymentEntity } from '@/payments/confirm-record';
import { EmptyBlock } from './lists/empty/empty-block';
import { CardTicket } from './offers/tickets/ticket-card';
import './lists/description/register';

class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
vi.stubGlobal('ResizeObserver', Observer);
vi.stubGlobal('matchMedia', () => new EventTarget());
vi.mock('@/design/foundation/when-near', () => ({ whenNear: (_: Element, arrive: () => void) => arrive() }));

const page = document.createElement('main');
const root = createRoot(page);
afterEach(() => root.render(null));

const expectPage = (organisms: JsonMap, text: string) => {
  root.render(<OrganismList organisms={organisms} />);
  return vi.waitFor(() => expect(page.textContent).toBe(text), { timeout: 50_000 });
};

test('what is odd in a block is left out alone, and the log names its kind and field but no value', async () => {
  const logged = vi.spyOn(log, 'error').mockImplementation(() => {});
  const block = (description: string, more = {}) => ({
    organismName: 'org_description',
    description,
    ...more,
  });
  await expectPage(
    {
      first: block('Above.'),
      odd: block('Between.', { destinationModel: { routeName: {} } }),
      last: block('Below.'),
    },
    'Above.Between.Below.',
  );
  expect(logged.mock.calls).toEqual([['organism', 'org_description: destinationModel.routeName']]);
});

test.each([
  ['the confirmation of a payment', OrgConfirmPaymentEntity, { destinationModel: { access_mode: 'CLIENT' } }],
  ['the confirmation of a payment', OrgConfirmPaymentEntity, { destinationModel: { pin_pad: true } }],
  [
    'the confirmation of a payment',
    OrgConfirmPaymentEntity,
    { action: { path: '/pay', body: 'amount=500' } },
  ],
  ['a kind of ticket', ItemDataCardCoverMax, { price: { value: { amount: 500 } } }],
])('%s is left out whole where a rule, a request or a price can’t be read', (_, codec, json) => {
  expect(codec.safeParse(json).success).toBe(false);
});

test.each(['org_description', 'org_description_with_label'])(
  '%s shows no tags of the HTML that a template has escaped',
  async (organismName) => {
    const template = '{"about":{"organismName":"{{organismName}}","description":"{{html}}"}}';
    const json = renderTemplate(template, { organismName, html: `<p>${organismName}, d&#39;<b>ici</b></p>` });
    await expectPage(json as JsonMap, `${organismName}, d'ici`);
  },
);

test('a block that was left as text is drawn like any other, and one that is no JSON is skipped alone', async () => {
  vi.spyOn(log, 'error').mockImplementation(() => {});
  const unread = (description: string) =>
    new UnreadBlock(`{"organismName":"org_description","description":${description}}`);
  await expectPage({ a: unread('"Far."'), b: unread(''), c: unread('"Farther."') }, 'Far.Farther.');
});

test('a ticket’s code holds the number that is checked at the door, also where a template has escaped it', () => {
  const codeOf = (ticketReference: string) => {
    flushSync(() => root.render(<CardTicket qrCode={{ ticketReference }} />));
    return page.querySelector('[role=img]')?.innerHTML;
  };
  expect(codeOf('TK&#x2F;25')).toBe(codeOf('TK/25'));
});

test.each(['cat.svg', 'assets/vectors/common/cat.svg', 'assets&#x2F;vectors&#x2F;common&#x2F;cat.svg'])(
  'an empty list shows the picture %s',
  (value) => {
    flushSync(() => root.render(<EmptyBlock thumbnail={{ value }} />));
    expect(page.querySelector('img')?.src).toMatch(/assets\/vectors\/\w+\/cat\.svg$/);
  },
);
