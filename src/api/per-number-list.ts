import * as z from 'zod/mini';
import { localStore } from '@/core/local-store';
import { AS_WRITTEN, jsonMap, opt } from '@/entities/codecs';
import { session } from './session';

const Stored = z.object({ list: opt(z.array(jsonMap)) });

/**
 * A list in the local store that the customers of this device share without seeing each other's entries. The field
 * `owner` of each entry names the number that it belongs to.
 */
export function perNumberList<Schema extends z.ZodMiniObject>(
  key: string,
  owner: 'key' | 'msisdn',
  entry: Schema,
) {
  type Entry = z.output<Schema>;

  function read(number: string) {
    const { list = [] } = Stored.parse(localStore.peek(key) ?? {}, AS_WRITTEN);
    const isOwn = (stored: Record<string, unknown>) => (stored[owner] ?? '') === number;
    const own = list.filter(isOwn).map((stored) => z.decode(entry, stored as z.input<Schema>, AS_WRITTEN));
    return { own, others: list.filter((stored) => !isOwn(stored)) };
  }

  return {
    /** The entries of the signed-in number, or of another; none when they can't be read. */
    entries(number = session.msisdn): Entry[] {
      try {
        return read(number).own;
      } catch {
        return [];
      }
    },

    /** Replaces the entries of the signed-in number. False when that fails; unreadable entries stay as they are. */
    async change(update: (own: Entry[]) => Entry[]): Promise<boolean> {
      const number = session.msisdn;
      try {
        const { own, others } = read(number);
        const changed = update(own).map((value) => ({ ...z.encode(entry, value), [owner]: number }));
        return await localStore.write(key, { list: [...others, ...changed] });
      } catch {
        return false;
      }
    },
  };
}
