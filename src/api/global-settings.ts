import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { type JsonMap, jsonMap, opt, parseStringToInt, text } from '@/entities/codecs';
import { post } from './post';
import { remember, session } from './session';

/** What the operator switches on and off for everybody. Without an answer the last known settings hold. */
export async function globalSettings(useCache = false): Promise<Outcome<JsonMap | undefined>> {
  if (useCache && session.globalSettings) return ok(session.globalSettings);
  const answer = await post(jsonMap, '/global-settings', {}, { guests: true });
  if (answer.isErr()) return session.globalSettings ? ok(session.globalSettings) : err(answer.error);
  if (!useCache) await remember({ globalSettings: answer.value });
  return answer;
}

const CacheLastUpdateEntity = z.object({ currentServerDate: opt(text), timestamp: opt(text) });

/** When the server last changed what pages show; compare it with `session.timestampUpdateCache`. */
export const getCacheLastUpdate = async (): Promise<Outcome<number>> =>
  (await post(CacheLastUpdateEntity, '/cache/key', { key: 'CACHE_LAST_UPDATE' })).map(
    ({ timestamp = '' }) => parseStringToInt(timestamp) ?? 0,
  );
