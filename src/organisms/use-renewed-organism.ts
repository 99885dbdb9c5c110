import { useRef, useState } from 'react';
import type * as z from 'zod';
import { isBlank } from '@/core/text';
import { useOrganism } from '@/engine/organisms';
import type { JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';
import { useRefresh } from '@/navigation/refresh';
import { updateOrganism } from './update-organism';

interface Options<Name> {
  /** The signals on which the block asks the server for its newer data, through its own `action`. */
  on: string | readonly string[] | undefined;
  /** What of the newer data takes the place of the old; all else stays as the page brought it. */
  fields: readonly Name[];
}

/** A block's record that renews itself. When that fails it stays as it is. */
export function useRenewedOrganism<Schema extends z.ZodType<{ action?: ActionParams }>>(
  codec: Schema,
  json: JsonMap,
  { on, fields }: Options<keyof z.output<Schema>>,
) {
  const entity = useOrganism(codec, json);
  const [renewed, setRenewed] = useState<{ from: JsonMap; entity: z.output<Schema> }>();
  const [isLoading, setLoading] = useState(false);
  const isUnderWay = useRef(false);
  const current = renewed?.from === json ? renewed.entity : entity;

  useRefresh(on, async () => {
    const { action } = entity ?? {};
    if (isUnderWay.current || !current || isBlank(action?.path)) return;
    isUnderWay.current = true;
    setLoading(true);
    const answer = await updateOrganism({ path: action?.path, body: action?.body });
    const newer = answer.map((organism) => codec.safeParse(organism).data).unwrapOr(undefined);
    if (newer) {
      const changes = fields.filter((name) => newer[name] !== undefined).map((name) => [name, newer[name]]);
      setRenewed({ from: json, entity: { ...current, ...Object.fromEntries(changes) } });
    }
    isUnderWay.current = false;
    setLoading(false);
  });
  return { entity: current, isLoading };
}
