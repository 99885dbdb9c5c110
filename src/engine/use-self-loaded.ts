import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import type * as z from 'zod/mini';
import { post } from '@/api/post';
import { isBlank, plainText } from '@/core/text';
import type { JsonMap } from '@/entities/codecs';
import type { RequestOrgEntity } from '@/entities/request-org';
import { useLanguage } from '@/l10n/texts';
import { type Names, useRefresh } from '@/navigation/refresh';
import { useOrganism } from './organisms';
import { PullSignal } from './server-page';
import { useBlockRefresh } from './use-block-refresh';

type Options<Entity> = {
  /** The signals on which it loads again. */
  on?: Names;
  /** What it posts on top of its `requestParams`. */
  moreOf?: (entity: Entity) => JsonMap | undefined;
  /** For an answer that isn't the whole block: reads the fields that it replaces. */
  changes?: z.ZodMiniType<Partial<Entity>>;
};

type Loaded<Entity> = { entity?: Entity; status: 'inProgress' | 'success' | 'failure' };

/** A block's record that may load itself, as its `request` says. Without a path it stays as the page brought it. */
export function useSelfLoaded<Entity extends { request?: RequestOrgEntity; screenName?: string }>(
  codec: z.ZodMiniType<Entity>,
  json: JsonMap,
  { on, moreOf, changes }: Options<Entity> = {},
): Loaded<Entity> & { load: () => Promise<void> } {
  const given = useOrganism(codec, json);
  // It starts anew when the page brings other data or the language changes, and only then.
  const from = useLanguage() + JSON.stringify(json);
  const [loaded, setLoaded] = useState<Loaded<Entity> & { from: string }>();
  const first = !given ? 'failure' : canLoad(given) && given.request?.selfCall ? 'inProgress' : 'success';
  const { entity, status }: Loaded<Entity> =
    loaded?.from === from ? loaded : { entity: given, status: first };
  const newest = useRef(0);

  const load = async () => {
    if (!entity || !canLoad(entity)) return;
    const { request, screenName } = entity;
    const attempt = ++newest.current;
    setLoaded({ from, entity, status: 'inProgress' });
    const body = { ...request?.requestParams, ...moreOf?.(entity) };
    const answer = await post(changes ?? codec, plainText(request?.path), body, { needsAnswer: true });
    if (attempt !== newest.current) return;
    if (answer.isErr()) return setLoaded({ from, entity, status: 'failure' });
    // An answer needn't say again how it was asked for.
    const newer = { ...(changes && entity), ...answer.value } as Entity;
    newer.request ??= request;
    newer.screenName ??= screenName;
    setLoaded({ from, entity: newer, status: 'success' });
  };
  const start = useEffectEvent(() => first === 'inProgress' && load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: other data is another start
  useEffect(() => void start(), [from]);
  useBlockRefresh(on, load);
  // The page brings the same request again: what was asked with it may have changed, or failed.
  useRefresh(use(PullSignal), () => loaded && load());
  return { entity, status, load };
}

const canLoad = ({ request }: { request?: RequestOrgEntity }) => !isBlank(request?.path);
