import { err, ok } from 'neverthrow';
import { fetchBlocks } from '@/api/actions';
import { post } from '@/api/post';
import { type Outcome, ParseException } from '@/core/failures';
import { ResponseUpdateOrg } from '@/entities/actions';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';

export function firstBlockOf(blocks: JsonMap = {}): Outcome<JsonMap> {
  const [block] = Object.values(blocks);
  return isMap(block) ? ok(block) : err(new ParseException('no block'));
}

/** What the server now says of one block: the first block of its answer. */
export const fetchBlock = async (action: ActionParams): Promise<Outcome<JsonMap>> =>
  (await fetchBlocks(action)).andThen(({ organisms }) => firstBlockOf(organisms));

/** The same where the server writes the whole path itself, also for guests. */
export const fetchBlockAtPath = async ({ path = '', body = {} }: ActionParams): Promise<Outcome<JsonMap>> =>
  (await post(ResponseUpdateOrg, path, body)).andThen(({ organisms }) => firstBlockOf(organisms));
