import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { UserInf } from '@/entities/user';
import { saveProfile } from './profile';

test.each([
  [{ name: 'Awa', email: null }, { name: 'Awa K.' }, { username: '225', name: 'Awa K.' }],
  [{ name: 'Awa', email: 'a@b.example' }, { name: ' ' }, { username: '225', email: 'a@b.example', name: '' }],
])(
  'of the profile %j, changed by %j, %j is sent: nothing that nobody has filled in',
  async (json, changes, sent) => {
    const send = vi
      .spyOn(http, 'send')
      .mockResolvedValue(ok({ status: 200, body: { username: null, age: 1 } }));
    const saved = UserInf.parse({ username: '225', ...json });
    const answer = await saveProfile(saved, { avatar: '', ...changes });
    expect(send.mock.lastCall?.[0].body).toEqual(sent);
    expect(answer._unsafeUnwrap()).toEqual({ ...saved, name: sent.name });
  },
);

test.each([
  ['saved', { username: '225', name: 'Awa K.' }, true],
  ['not saved', { username: '225', name: 'Awa' }, false],
])('after an empty answer the server is asked whether the profile was %s', async (_, body, isSaved) => {
  const send = vi.spyOn(http, 'send').mockResolvedValueOnce(ok({ status: 200, body: null }));
  send.mockResolvedValueOnce(ok({ status: 200, body }));
  const answer = await saveProfile(UserInf.parse({ username: '225', name: 'Awa' }), {
    name: 'Awa K.',
    avatar: '',
  });
  expect(answer.isOk()).toBe(isSaved);
});
