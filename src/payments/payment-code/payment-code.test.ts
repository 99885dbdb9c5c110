// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { PaymentCode } from './payment-code';

const send = vi.spyOn(http, 'send');
const gives = (body: object) => ok({ status: 200, body });
const visibility = vi.spyOn(document, 'visibilityState', 'get');

beforeEach(() => {
  vi.useFakeTimers();
  send.mockReset().mockResolvedValue(gives({ generatedQr: 'code|30' }));
  visibility.mockReturnValue('visible');
});
afterEach(() => vi.useRealTimers());

const seconds = (count: number) => vi.advanceTimersByTimeAsync(1000 * count);

test.each([
  [undefined, 45, 4],
  [{ config: {} }, 45, 4],
  [{ config: { refresh_my_qr_code_bm: null } }, 45, 4],
  [{ config: { refresh_my_qr_code_bm: '30' } }, 60, 3],
  [{ config: { refresh_my_qr_code_bm: 30 } }, 60, 3],
  [{ config: { refresh_my_qr_code_bm: 'soon' } }, 600, 1],
  [{ config: { refresh_my_qr_code_bm: '0' } }, 600, 1],
])('the settings %j renew the code in %s seconds to make %s', async (globalSettings, time, requests) => {
  void remember({ globalSettings });
  const stop = new PaymentCode().keepFresh();
  await seconds(time);
  expect(send).toHaveBeenCalledTimes(requests);
  stop();
  await seconds(600);
  expect(send).toHaveBeenCalledTimes(requests);
});

test('a code out of sight is renewed when it is seen again: once it is old, or at once after a time away', async () => {
  void remember({ globalSettings: undefined });
  const code = new PaymentCode();
  code.keepFresh()();
  await seconds(5);
  code.keepFresh()();
  expect(send).toHaveBeenCalledTimes(1);
  await seconds(15);
  const stop = code.keepFresh();
  expect(send).toHaveBeenCalledTimes(2);
  visibility.mockReturnValue('hidden');
  stop();
  visibility.mockReturnValue('visible');
  await seconds(1);
  code.keepFresh()();
  expect(send).toHaveBeenCalledTimes(3);
});

test('each period asks anew, whatever became of the last request, and the newest code stays', async () => {
  void remember({ globalSettings: undefined });
  const answers: ((answer: ReturnType<typeof gives>) => void)[] = [];
  send.mockResolvedValueOnce(err(new RemoteException('timeout')));
  const code = new PaymentCode();
  const stop = code.keepFresh();
  send.mockImplementation(() => new Promise((resolve) => answers.push(resolve as never)));
  await seconds(10);
  vi.setSystemTime(Date.now() - 3_600_000);
  await seconds(35);
  expect(answers).toHaveLength(3);
  for (const [request, shown] of [
    [0, 'code 0'],
    [2, 'code 2'],
    [1, 'code 2'],
  ] as const) {
    answers[request]?.(gives({ generatedQr: `code ${request}` }));
    await seconds(0);
    expect(code.state).toEqual({ code: shown, status: 'ready' });
  }
  stop();
});

test('a code that the server never renews stays when it is seen again', async () => {
  void remember({ globalSettings: { config: { refresh_my_qr_code_bm: '0' } } });
  const code = new PaymentCode();
  for (let time = 0; time < 3; time++) {
    code.keepFresh()();
    await seconds(60);
  }
  expect(send).toHaveBeenCalledTimes(1);
});

test('the whole text is the code; an unreachable server leaves it, an empty answer takes it away', async () => {
  const code = new PaymentCode();
  const failure = err(new RemoteException('timeout'));
  const steps = [
    [failure, { code: '', status: 'failed' }],
    [gives({ generatedQr: 'code|30' }), { code: 'code|30', status: 'ready' }],
    [failure, { code: 'code|30', status: 'ready' }],
    [gives({ generatedQr: '|30' }), { code: '', status: 'failed' }],
  ] as const;
  for (const [answer, state] of steps) {
    send.mockResolvedValueOnce(answer);
    await code.renew();
    expect(code.state).toEqual(state);
  }
});
