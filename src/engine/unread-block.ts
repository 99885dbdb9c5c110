import { log } from '@/core/log';
import { parseWhole } from '@/core/parse-json';
import { isMap, type JsonMap } from '@/entities/codecs';

/** A block far down a long page: it stays text until the customer comes near it. */
export class UnreadBlock {
  #read?: { json?: JsonMap };

  constructor(readonly text: string) {}

  get json(): JsonMap | undefined {
    this.#read ??= { json: this.#parse() };
    return this.#read.json;
  }

  #parse(): JsonMap | undefined {
    try {
      return parseWhole(this.text) as JsonMap;
    } catch (error) {
      log.error('organism', error);
    }
  }
}

/** One of a page's organisms as the server sent it; nothing for what is no block. */
export const readBlock = (organism: unknown): JsonMap | undefined =>
  organism instanceof UnreadBlock ? organism.json : isMap(organism) ? organism : undefined;

/** The first of a page's organisms that is of one of these kinds. */
export const findBlock = (organisms: JsonMap | undefined, ...kinds: string[]): JsonMap | undefined =>
  Object.values(organisms ?? {})
    .map(readBlock)
    .find((block) => kinds.includes(String(block?.organismName)));
