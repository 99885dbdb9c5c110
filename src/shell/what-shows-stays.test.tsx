// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { remember } from '@/api/session';
import { http } from '@/core/http-client';
import { registerOrganism } from '@/engine/organisms';
import { ServerPage, usePageController } from '@/engine/server-page';
import { loadsItself, useBlockData } from '@/engine/use-block-data';
import { useLoaded } from '@/engine/use-loaded';
import { opt } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { OneBlockSheet } from '@/templates/one-block-sheet';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
window.matchMedia = () => new EventTarget() as MediaQueryList;
const endSession = vi.fn();
http.onSignedOut(endSession);

const Text = z.object({ text: z.optional(z.string()) });
const ofPage = { params: { screenName: 'PAGE' }, from: 'data' } as const;
const TextView = ({ json }: { json: object }) => Text.parse(json).text;
registerOrganism('org_text', { view: async () => TextView });
const load = () => post(Text, '/one-thing');
const Own = z.extend(Text, { request: opt(RequestOrgEntity) });
const OWN = loadsItself(Own);
const block = { request: { selfCall: true, path: '/own' } };

const HOLDERS = {
  'a page': () => <ServerPage controller={usePageController(ofPage)} hideAppBar />,
  'a sheet with one block': () => (
    <OneBlockSheet request={ofPage} views={{ org_text: TextView }} placeholder="…" />
  ),
  'a block that asks itself': () => {
    const { entity, isAsking, hasFailed } = useBlockData(Own, block, OWN);
    return isAsking ? '…' : hasFailed ? 'failed' : entity?.text;
  },
  'one thing': () => {
    const { value, failure } = useLoaded(load, { renews: true });
    return value ? value.text : failure ? 'failed' : '…';
  },
};

const answerOf = (text: string) =>
  Response.json({ text, organisms: { org1: { organismName: 'org_text', text } } });
const place = document.createElement('div');
let root = createRoot(place);
const fetching = vi.spyOn(globalThis, 'fetch');

/** React draws between two looks, not during one: they come ever more slowly. */
async function eventually(look: () => void) {
  for (let pause = 5; pause < 15_000; pause *= 2) {
    try {
      return look();
    } catch {
      await act(async () => {});
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
  look();
}

/** The phone is put away for that many minutes. */
async function leaveFor(minutes: number) {
  const seen = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  vi.setSystemTime(Date.now() + minutes * 60_000);
  seen.mockReturnValue('visible');
  await act(async () => document.dispatchEvent(new Event('visibilitychange')));
}

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  fetching.mockReset();
  endSession.mockReset();
  root = createRoot(place);
  await remember({ token: 'token' });
});
afterEach(() => act(async () => root.unmount()));

const cases = Object.entries(HOLDERS).flatMap(([name, Holder]) =>
  (['lost', 'late', 'refused: the session is over'] as const).map(
    (answer) => [name, answer, Holder] as const,
  ),
);

test.each(cases)('%s stays after a long absence while its next answer is %s', async (_, answer, Holder) => {
  fetching.mockImplementation(async () => answerOf('old'));
  await act(async () => root.render(<Holder />));
  await eventually(() => expect(place.textContent).toBe('old'));
  fetching.mockClear();
  await leaveFor(5);
  // What was asked for before it has left by the time that this is answered.
  await act(load);
  expect(fetching).toHaveBeenCalledTimes(1);
  fetching.mockClear();

  let come = (_: Response) => {};
  if (answer === 'lost') fetching.mockRejectedValue(new TypeError('Failed to fetch'));
  else if (answer === 'late') fetching.mockReturnValue(new Promise((resolve) => (come = resolve)));
  else fetching.mockImplementation(async () => Response.json({}, { status: 401 }));
  await leaveFor(11);
  await eventually(() => expect(fetching).toHaveBeenCalled());
  expect(place.textContent).toBe('old');
  expect(endSession).not.toHaveBeenCalled();

  if (answer === 'late') await act(async () => come(answerOf('new')));
  else {
    fetching.mockImplementation(async () => answerOf('new'));
    // The answer may be lost only after the phone has said so.
    await eventually(() => {
      dispatchEvent(new Event('online'));
      expect(place.textContent).toBe('new');
    });
  }
  await eventually(() => expect(place.textContent).toBe('new'));
});
