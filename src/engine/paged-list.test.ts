import { err, ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { type Outcome, RemoteException } from '@/core/failures';
import { PagedList } from './paged-list';

type Read = (cursor: { page: number; before: readonly string[] }) => Promise<Outcome<string[]>>;
const lost = err(new RemoteException('timeout'));

function listOf(...answers: (Outcome<string[]> | Promise<Outcome<string[]>>)[]) {
  const read = vi.fn<Read>(async () => answers.shift() ?? ok([]));
  const asked = () => read.mock.calls.map(([{ page, before }]) => `${page}:${before.join('')}`);
  return { list: new PagedList({ read }), read, asked };
}

test('a page that fails or breaks keeps the rows and is asked for again; an empty one ends the list', async () => {
  const { list, read, asked } = listOf(ok(['a', 'b']), lost, ok(['c']));
  await list.loadMore();
  await list.loadMore();
  expect(list.state).toMatchObject({ rows: ['a', 'b'], failure: lost.error });
  read.mockRejectedValueOnce(new TypeError('unreadable'));
  await list.loadMore();
  expect(list.state).toMatchObject({ rows: ['a', 'b'], isLoading: false, failure: { type: 'remote' } });
  for (const _ of ['last rows', 'empty page', 'nothing']) await list.loadMore();
  expect(list.state).toEqual({ rows: ['a', 'b', 'c'], isLoading: false, isEndReached: true });
  expect(asked()).toEqual(['0:', '1:ab', '1:ab', '1:ab', '2:abc']);
});

test('a restart drops the page under way, and rows that it kept go with its answer', async () => {
  let answer = (_: Outcome<string[]>) => {};
  const late = new Promise<Outcome<string[]>>((resolve) => {
    answer = resolve;
  });
  const { list, asked } = listOf(ok(['a']), late, ok(['x']), lost);
  await list.loadMore();
  const outdated = list.loadMore();
  const restarted = list.restart({ keepRows: true });
  expect(list.state.rows).toEqual(['a']);
  await restarted;
  answer(ok(['b']));
  await outdated;
  expect(list.state.rows).toEqual(['x']);
  await list.restart({ keepRows: true });
  expect(list.state).toMatchObject({ rows: [], failure: lost.error });
  expect(asked()).toEqual(['0:', '1:a', '0:', '0:']);
});

test('a row that changes while the next page is on its way stays changed', async () => {
  const { list } = listOf(ok(['a']), ok(['b']));
  await list.loadMore();
  const next = list.loadMore();
  list.changeRows((row) => row.toUpperCase());
  await next;
  expect(list.state.rows).toEqual(['A', 'b']);
});
