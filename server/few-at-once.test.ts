import { once } from 'node:events';
import { createServer, type ServerResponse } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { fewAtOnce } from './few-at-once';

const REQUEST = 'GET / HTTP/1.1\r\nHost: tavik\r\n\r\n';

test('a connection asks as often as it likes, but not for a thousand things at once', async () => {
  const listener = vi.fn((_, answer: ServerResponse) => void answer.end('ok'));
  const server = createServer(fewAtOnce(listener)).listen(0, '127.0.0.1');
  onTestFinished(() => void server.close());
  await once(server, 'listening');
  const caller = connect((server.address() as AddressInfo).port, '127.0.0.1').on('error', () => {});

  for (let count = 0; count < 20; count++) {
    caller.write(REQUEST);
    await once(caller, 'data');
  }
  expect(listener).toHaveBeenCalledTimes(20);

  listener.mockReset();
  caller.write(REQUEST.repeat(1_000));
  await once(caller, 'close');
  expect(listener.mock.calls.length).toBeLessThan(10);
});
