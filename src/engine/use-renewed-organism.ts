import { useState } from 'react';
import type * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import type { Outcome } from '@/core/failures';
import { isBlank } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import type { JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';
import type { Names } from '@/navigation/refresh';
import { useOrganism } from './organisms';
import { updateOrganism } from './update-organism';
import { useBlockRefresh } from './use-block-refresh';

type Options<Entity> = {
  /** The signals on which the block asks the server for its newer data, through its own `action`. */
  on: Names;
  /** What is asked in place of that action; nothing where the block must not ask. */
  actionOf?: (entity: Entity) => ActionParams | undefined;
  /** How it is asked, where not by `updateOrganism`. */
  ask?: (action: ActionParams) => Promise<Outcome<JsonMap>>;
} & (
  | {
      /** What of the newer data takes the place of the old; all else stays as the page brought it. */
      fields: readonly (keyof Entity)[];
    }
  | {
      /** The same for an answer that isn't written as the block itself is. */
      take: (newer: JsonMap, current: Entity) => Partial<Entity> | undefined;
    }
);

/** A signal during a reload starts another: the answer on its way may be from before the change. */
class Renewal extends Cubit<{ isLoading: boolean }> {
  constructor() {
    super({ isLoading: false });
  }

  async run(ask: () => Promise<Outcome<JsonMap>>, take: (newer: JsonMap) => void): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ isLoading: true });
    // Signals that come together cost one request.
    await Promise.resolve();
    if (!isNewest()) return;
    const answer = await ask();
    if (!isNewest()) return;
    answer.map(take);
    this.emit({ isLoading: false });
  }
}

/** A block's record that renews itself. When that fails it stays as it is. */
export function useRenewedOrganism<
  Schema extends z.ZodMiniType<{ organismName?: string; action?: ActionParams }>,
>(codec: Schema, json: JsonMap, options: Options<z.output<Schema>>) {
  const entity = useOrganism(codec, json);
  const renewal = useOwnCubit(() => new Renewal());
  const isLoading = useCubit(renewal, (state) => state.isLoading);
  const [renewed, setRenewed] = useState<{ from: JsonMap; entity: z.output<Schema> }>();
  const current = renewed?.from === json ? renewed.entity : entity;

  const renew = async () => {
    const { actionOf = ({ action }) => action, ask = updateOrganism } = options;
    const { path, body } = (entity && actionOf(entity)) ?? {};
    if (!current || isBlank(path)) return;
    const take = 'take' in options ? options.take : taking(codec, options.fields);
    await renewal.run(
      () => ask({ path, body }),
      (newer) => {
        const changes = take(newer, current);
        if (changes) setRenewed({ from: json, entity: { ...current, ...changes } });
      },
    );
  };
  useBlockRefresh(options.on, renew);
  return { entity: current, isLoading, renew };
}

const taking =
  <Schema extends z.ZodMiniType>(codec: Schema, fields: readonly (keyof z.output<Schema>)[]) =>
  (json: JsonMap): Partial<z.output<Schema>> | undefined => {
    const newer = codec.safeParse(json).data;
    const taken =
      newer && fields.filter((name) => newer[name] !== undefined).map((name) => [name, newer[name]]);
    return taken && Object.fromEntries(taken);
  };
