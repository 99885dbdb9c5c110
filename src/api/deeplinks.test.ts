// @vitest-environment jsdom
import { err, ok } from 'neverthrow';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Outcome, RemoteException } from '@/core/failures';
import { type Answer, http } from '@/core/http-client';
import { getDestinationFromDeepLink } from './deeplinks';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const LOST: Outcome<Answer> = err(new RemoteException('timeout'));
const REFUSED: Outcome<Answer> = err(new RemoteException('serverDefined', { httpStatus: 404 }));
const pageOf = (routeName: string): Outcome<Answer> =>
  ok({ status: 200, body: { jsonData: { destinationModel: { routeName } } } });

const after = (seconds: number, answer: Outcome<Answer>) => () =>
  new Promise<Outcome<Answer>>((resolve) => setTimeout(() => resolve(answer), seconds * 1000));

test.each([
  ['lost', [after(0, LOST), after(1, pageOf('/Page'))], '/Page'],
  ['lost twice', [after(0, LOST), after(0, LOST)], 'timeout'],
  ['refused', [after(1, REFUSED)], 'serverDefined'],
  ['slow', [after(9, pageOf('/Page'))], '/Page'],
  ['silent', [after(40, LOST), after(1, pageOf('/Page'))], '/Page'],
  ['silent, but answered after all', [after(12, pageOf('/Page')), after(1, LOST)], '/Page'],
])('a short link is asked for once more, unless refused: %s', async (_, answers, result) => {
  const send = vi.spyOn(http, 'send').mockReset();
  for (const answer of answers) send.mockImplementationOnce(answer);
  const asked = getDestinationFromDeepLink('x');
  await vi.advanceTimersByTimeAsync(60_000);
  const found = (await asked).match(
    ({ jsonData }) => jsonData?.destinationModel?.routeName,
    ({ kind }) => kind,
  );
  expect(found).toBe(result);
  expect(send).toHaveBeenCalledTimes(answers.length);
});
