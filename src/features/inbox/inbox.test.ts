// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { getNotificationCounter } from '@/api/push-inbox';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { Inbox } from './inbox';

const send = vi.spyOn(http, 'send');
beforeEach(async () => {
  send.mockReset();
  await remember({ token: 'token' });
});

const message = (identifier: string, more = {}) => ({
  identifier,
  unread: true,
  date: Date.now(),
  payload: {},
  ...more,
});
const page = (...notifications: object[]) => ok({ status: 200, body: { notifications } });
const unread = ({ state }: Inbox) => state.rows.flatMap((row) => (row?.isUnread ? row.id : []));

const SERVICE = '{"bi":{"u":"picture.png"}}';
const BILLS = '{"routeName":"/Bills"}';

test.each([
  [{ 'com.batch': SERVICE }, 'picture.png', undefined],
  [{ 'com.batch': '{}', destinationModel: BILLS }, undefined, '/Bills'],
  [{ 'com.batch': '{}', destinationModel: `{"destinationModel":${BILLS}}` }, undefined, '/Bills'],
  [{ destinationModel: BILLS }, undefined, undefined],
  [{ 'com.batch': 'spoiled', destinationModel: BILLS }, undefined, undefined],
  [{ 'com.batch': SERVICE, destinationModel: '[' }, 'picture.png', undefined],
  [{ 'com.batch': 7 }, undefined, undefined],
  [{ 'com.batch': SERVICE, destinationModel: BILLS, inbox_lifespan_hours: null }, 'picture.png', '/Bills'],
])('a message with %j is shown with the picture %j, and leads to %j', async (payload, icon, routeName) => {
  send.mockResolvedValue(page(message('a', { payload })));
  const inbox = new Inbox();
  await inbox.loadMore();
  expect(inbox.state.rows.map((row) => [row?.icon, row?.destinationModel?.routeName])).toEqual([
    [icon, routeName],
  ]);
});

test('a message that is expired or has no date neither ends the list nor counts on the badge', async () => {
  const eight = [...'abcdefgh'].map((id) => message(`unseen ${id}`));
  const undated = message('undated', { date: undefined, unread: null });
  send.mockResolvedValue(page(...eight, undated, message('expired', { date: 0 })));
  expect((await getNotificationCounter())._unsafeUnwrap()).toBe(8);
  const inbox = new Inbox();
  await inbox.loadMore();
  // Those that the list has shown don't call the customer again.
  expect((await getNotificationCounter())._unsafeUnwrap()).toBe(0);
  send.mockResolvedValue(page(message('last')));
  await inbox.loadMore();
  expect(send.mock.lastCall?.[0].body).toEqual({ maxPageSize: 10, after: 'expired' });
  expect(inbox.state.rows.filter((row) => row?.isValid)).toHaveLength(9);
  expect(inbox.state.isEndReached).toBe(true);
});

test('a message that can’t be read doesn’t end the list, and the next page follows the last that can', async () => {
  const nine = [...'abcdefghi'].map((id) => message(id));
  send.mockResolvedValue(page(...nine, { unread: true }));
  const inbox = new Inbox();
  await inbox.loadMore();
  await inbox.loadMore();
  expect(send.mock.lastCall?.[0].body).toEqual({ maxPageSize: 10, after: 'i' });
});

test('a message is read once the service has it so, also in a page that left before', async () => {
  const inbox = new Inbox();
  send.mockResolvedValue(page(message('a'), message('b')));
  await inbox.loadMore();
  send.mockResolvedValueOnce(err(new RemoteException('timeout')));
  await inbox.markNotificationAsRead('a');
  await inbox.markNotificationAsRead('b');
  expect(unread(inbox)).toEqual(['a']);
  send.mockResolvedValue(page(message('new'), message('a'), message('b')));
  await inbox.restart();
  expect(unread(inbox)).toEqual(['new', 'a']);
});
