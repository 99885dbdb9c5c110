import { useRef, useState } from 'react';
import type * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import type { JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';
import { useRefresh } from '@/navigation/refresh';
import { useOrganism } from './organisms';
import { updateOrganism } from './update-organism';

type Options<Entity> = {
  /** The signals on which the block asks the server for its newer data, through its own `action`. */
  on: string | readonly string[] | undefined;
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

/** A block's record that renews itself. When that fails it stays as it is. */
export function useRenewedOrganism<Schema extends z.ZodMiniType<{ action?: ActionParams }>>(
  codec: Schema,
  json: JsonMap,
  options: Options<z.output<Schema>>,
) {
  const entity = useOrganism(codec, json);
  const [renewed, setRenewed] = useState<{ from: JsonMap; entity: z.output<Schema> }>();
  const [isLoading, setLoading] = useState(false);
  const isUnderWay = useRef(false);
  const current = renewed?.from === json ? renewed.entity : entity;

  const renew = async () => {
    const { action } = entity ?? {};
    if (isUnderWay.current || !current || isBlank(action?.path)) return;
    isUnderWay.current = true;
    setLoading(true);
    const answer = await updateOrganism({ path: action?.path, body: action?.body });
    const take = 'take' in options ? options.take : taking(codec, options.fields);
    const changes = answer.map((newer) => take(newer, current)).unwrapOr(undefined);
    if (changes) setRenewed({ from: json, entity: { ...current, ...changes } });
    isUnderWay.current = false;
    setLoading(false);
  };
  useRefresh(options.on, renew);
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
