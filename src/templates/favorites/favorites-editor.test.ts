import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { getFavoriteServicesIds } from '@/api/favorite-services';
import { http } from '@/core/http-client';
import { localStore } from '@/core/local-store';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { signalsSoFar, wasSentSince } from '@/navigation/refresh';
import { type EditorOptions, FavoritesEditor } from './favorites-editor';

const services = (ids: string) => [...ids].map((id) => ({ id }));
const told = () => messenger.state.snackbar?.message;

async function editorOf(body: object, options?: EditorOptions) {
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body }));
  const editor = new FavoritesEditor({}, options);
  await editor.load();
  return editor;
}

test.each([
  [undefined, 4, 8],
  [{ min: '2', max: '5' }, 2, 5],
  [{ min: 'few', max: '' }, 4, 8],
])('with the range %o, %i to %i services are saved', async (range, min, max) => {
  const editor = await editorOf({ range, favorites: services('abcdefghi'.slice(0, min - 1)) });
  expect(editor.canSave).toBe(false);
  editor.add({ id: 'a' });
  expect(told()).toBe(S.label_service_in_favorites);
  editor.add({ id: 'z' });
  expect(editor.canSave).toBe(true);
  for (const service of services('123456789a')) editor.add(service);
  expect([editor.state.servicesSelected.length, told()]).toEqual([max, S.label_limit_adding]);
});

test.each([
  [undefined, 'OWN_LIST', 'OWN_PAGE'],
  [{ cachedKey: 'WALLET' }, undefined, 'WALLET'],
])('with the target %o the choice is stored under %s and told to %s', async (target, key, signal) => {
  const card = { favorites: services('ba'), keyFavoritesIdsKey: 'OWN_LIST', cachedKey: 'OWN_PAGE' };
  const editor = await editorOf(card, { target });
  const before = signalsSoFar();
  expect(await editor.save()).toBe(true);
  expect([getFavoriteServicesIds(key), wasSentSince(before, signal)]).toEqual([['b', 'a'], true]);
});

test('a choice that the device can’t store doesn’t count as saved', async () => {
  const editor = await editorOf({ favorites: services('ab'), cachedKey: 'PAGE' });
  vi.spyOn(localStore, 'write').mockResolvedValueOnce(false);
  const before = signalsSoFar();
  expect(await editor.save()).toBe(false);
  expect([told(), wasSentSince(before, 'PAGE')]).toEqual([S.general_error, false]);
  expect(await editor.save()).toBe(true);
});

test('an answer without services is a failure', async () => {
  expect((await editorOf({})).state.failure).toBeDefined();
});

test('the other services are all but the chosen ones, whatever was removed or filtered before', async () => {
  const [a, b, c] = [
    { id: 'a', categoryId: '1' },
    { id: 'b', categoryId: '1' },
    { id: 'c', categoryId: '2' },
  ];
  const editor = await editorOf({ favorites: [a, { id: 'z', categoryId: '1' }], services: [a, b, c] });
  const others = () => editor.otherServices.map(({ id }) => id).join('');
  expect(others()).toBe('bc');
  for (const service of editor.state.servicesSelected) editor.remove(service);
  expect(others()).toBe('bcaz');
  editor.add(b);
  editor.filter({ filterValues: ['1'] });
  expect(others()).toBe('az');
  editor.cancel();
  expect(others()).toBe('bc');
});
