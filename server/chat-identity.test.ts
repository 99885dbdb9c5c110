import { createHmac } from 'node:crypto';
import { expect, test } from 'vitest';
import { type Handler, jsonReply } from './backend';
import { chatIdentity } from './chat-identity';

/** It insists on what the app sends with every request, and answers with 201, as some frameworks do to any POST. */
const backend: Handler = async ({ headers }) => {
  if (!headers.versionapp) return { status: 400 };
  return headers.authorization === 'Bearer good'
    ? jsonReply({ msisdn: '2250707070707' }, 201)
    : { status: 401 };
};

async function ask(authorization?: string, secret = 'secret') {
  const reply = await chatIdentity(
    { lsasrw_kan_ajj: secret },
    backend,
  )({
    method: 'POST',
    path: '/chat-identity',
    headers: { versionapp: '1', ...(authorization && { authorization }) },
    body: Buffer.from('{"msisdn":"2250101010101"}'),
  });
  return reply?.status === 200 ? JSON.parse(String(reply.body)) : reply?.status;
}

test('the identity is signed, and for the number that the backend knows the caller by', async () => {
  const [head, content, signature] = (await ask('Bearer good')).identity.split('.');
  expect(JSON.parse(atob(content))).toEqual({ msisdn: '2250707070707', exp: expect.any(Number) });
  expect(signature).toBe(createHmac('sha256', 'secret').update(`${head}.${content}`).digest('base64url'));
});

test('there is none for a false token, for a guest or without a secret', async () => {
  expect(await Promise.all([ask('Bearer bad'), ask(), ask('Bearer good', '')])).toEqual([401, {}, {}]);
});
