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
    const send = vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: null }));
    const saved = UserInf.parse({ username: '225', ...json });
    const answer = await saveProfile(saved, { avatar: '', ...changes });
    expect(send.mock.lastCall?.[0].body).toEqual(sent);
    expect(answer._unsafeUnwrap()).toEqual({ ...saved, name: sent.name });
  },
);
