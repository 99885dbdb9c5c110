import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { soon } from '@/core/soon';
import { type JsonMap, lenientEnum, opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { isNetworkFailure } from './error-messages';
import { post, segment } from './post';

/** Where a short link leads. */
export const DeeplinkEntity = z.object({
  jsonData: vital(z.object({ destinationModel: vital(DestinationModel) })),
  title: opt(text),
  /** The access that the place asks for first. */
  tag: opt(lenientEnum(['BRIVON_MONEY', 'MYLINE', 'MARKETPLACE', 'guest', ''], '')),
});

type Answer = Outcome<z.output<typeof DeeplinkEntity>>;

const LONGEST_SILENCE = 10_000;
/** How long (ms) a phone that has just woken up may need to find its network. */
const TIME_TO_CONNECT = 3_000;

const online = () => new Promise((resolve) => addEventListener('online', resolve, { once: true }));

/** Asks once more where the first request is lost, as on a phone that has just woken up, or stays without an answer. */
export async function getDestinationFromDeepLink(id: string): Promise<Answer> {
  const ask = (): Promise<Answer> => post(DeeplinkEntity, `/deeplinks/${segment(id)}`);
  const isLost = (answer: Answer) => answer.isErr() && isNetworkFailure(answer.error);
  const first = ask();
  const answer = await soon(first, LONGEST_SILENCE);
  if (answer && !isLost(answer)) return answer;
  if (answer) await soon(online(), TIME_TO_CONNECT);
  const second = ask();
  // The first may still be answered.
  const unlessLost = async (one: Promise<Answer>, other: Promise<Answer>) =>
    isLost(await one) ? other : one;
  return Promise.race([unlessLost(first, second), unlessLost(second, first)]);
}

/** Where the server sends the customer for a partner's mini-service: to the service, or to a page of the app. */
export const InternalRedirectionEntity = z.object({
  redirectionType: opt(lenientEnum(['DEVOZE', 'NATIVE'], 'NATIVE')),
  destinationModel: vital(DestinationModel),
});

export const getInternalRedirection = (params: JsonMap) =>
  post(InternalRedirectionEntity, '/wallet-qrcode-internal-redirection', params);
