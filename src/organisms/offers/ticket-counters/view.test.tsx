// @vitest-environment jsdom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { ticketTexts } from './texts';
import { OrgListCardDescriptionCounter } from './view';

vi.stubGlobal('matchMedia', () => new EventTarget());
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const plus = () => document.querySelector<HTMLElement>(`[aria-label="${S.label_add}"]`);
const show = (item: object) => {
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  act(() =>
    root.render(<OrgListCardDescriptionCounter json={{ items: [{ id: '1', title: 'VIP', ...item }] }} />),
  );
  return () => act(() => root.unmount());
};

test.each([
  ['tells nothing but that it is on sale', { tag: 'ONSALE' }, '1'],
  [
    'isn’t on sale yet',
    { tag: 'PLANNED', date: 'le 3 mai' },
    () => `VIP · le 3 mai · ${ticketTexts().notYet}`,
  ],
  ['is sold out', { tag: 'ONSALE', ticketQuantity: '0' }, () => ticketTexts().soldOut],
  ['is cancelled', { tag: 'CANCELED', ticketQuantity: '9' }, () => ticketTexts().cancelled],
  ['has words of the server', { tag: 'Sur place' }, 'Sur place'],
])('a kind of ticket that %s: its "+" or its tag says so', (_, item, told) => {
  const hide = show(item);
  act(() => plus()?.click());
  const shown = `${document.body.textContent} ${messenger.state.snackbar?.message}`;
  expect(shown).toContain(typeof told === 'string' ? told : told());
  expect(shown).not.toContain('ONSALE');
  hide();
});
