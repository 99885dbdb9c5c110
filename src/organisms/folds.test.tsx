// @vitest-environment jsdom
import type { ComponentType } from 'react';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import type { OrganismProps } from '@/engine/organisms';
import { S } from '@/l10n/texts';
import { OrgDetailsLListCollapse } from './lists/claims/view';
import { OrgListContentTextLExpandable } from './lists/expandable-rows/view';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));

const claim = (id: string) => ({ overLine: id, description: `about ${id}` });
const row = (title: string) => ({ title, items: [{ key: 'Details', value: title }] });

type Rows = (...names: string[]) => object;

test.each<[string, ComponentType<OrganismProps>, Rows]>([
  ['claim', OrgDetailsLListCollapse, (...ids) => ({ items: ids.map(claim) })],
  ['row', OrgListContentTextLExpandable, (...titles) => ({ items: titles.map(row) })],
])('a %s that takes the place of an unfolded one is folded', async (_, Block, rows) => {
  const place = document.createElement('div');
  const root = createRoot(place);
  const show = (...names: string[]) => act(async () => root.render(<Block json={{ ...rows(...names) }} />));
  const unfolded = () =>
    [...place.querySelectorAll('button')].filter(
      ({ ariaExpanded, textContent }) => ariaExpanded === 'true' || textContent === S.label_less_details,
    );
  await show('A');
  await act(async () => place.querySelector('button')?.click());
  await show('A');
  expect(unfolded()).toHaveLength(1);
  await show('new', 'A');
  expect(unfolded()).toHaveLength(0);
});
