import { once } from 'node:events';
import { createServer, type ServerResponse } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { oneAtATime } from './one-at-a-time';

const REQUEST = 'GET / HTTP/1.1\r\nHost: tavik\r\n\r\n';

test('a connection asks for one thing at a time, as often as it likes', async () => {
  const listener = vi.fn((_, answer: ServerResponse) => void answer.end('ok'));
  const server = createServer(oneAtATime(listener)).listen(0, '127.0.0.1');
  onTestFinished(() => void server.close());
  await once(server, 'listening');
  const caller = connect((server.address() as AddressInfo).port, '127.0.0.1').on('error', () => {});

  for (const _ of [1, 2, 3]) {
    caller.write(REQUEST);
    await once(caller, 'data');
  }
  expect(listener).toHaveBeenCalledTimes(3);

  listener.mockImplementation(() => {});
  caller.write(REQUEST.repeat(1_000));
  await once(caller, 'close');
  expect(listener).toHaveBeenCalledTimes(4);
});
