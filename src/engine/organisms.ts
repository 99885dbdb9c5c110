import { type ComponentType, createContext, useEffect, useMemo, useState } from 'react';
import type * as z from 'zod/mini';
import { hasNotArrived } from '@/core/late-files';
import { log } from '@/core/log';
import { AS_WRITTEN, type JsonMap } from '@/entities/codecs';

export interface OrganismProps {
  /** The block exactly as the server sent it. */
  json: JsonMap;
  screenName?: string;
}

type View = ComponentType<OrganismProps>;

/** What the page around a block was last asked with, a filter's choice among it. */
export const PageParams = createContext<JsonMap>({});

/** The refresh signal that a page sends to its blocks when it is loaded again. */
export const PageSignal = createContext<string | undefined>(undefined);

/** Among the signals, the moment since which the blocks of a list could have been there. */
export const ListedSince = createContext(Infinity);

export interface OrganismKind {
  /** Loaded as soon as a page names the kind, before the page's data is there. Absent where only a page can supply it. */
  view?: () => Promise<View>;
  skeleton?: ComponentType<{ sectionTitle?: string }>;
  /**
   * "fill" takes the height that the page has left; "sticky" stays on top while the page scrolls below it; of
   * "collapsing", a header as high as `--height-banner-detail-service`, only the last bar's height stays.
   */
  section?: 'box' | 'fill' | 'sticky' | 'collapsing';
  /** Screens on which the block draws nothing. */
  notOn?: string;
}

const kinds = new Map<string, OrganismKind>();
const loaded = new Map<string, View>();

/** Teaches the pages a kind of block, by the name that the server gives it. The last registration wins. */
export function registerOrganism(name: string, kind: OrganismKind): void {
  kinds.set(name, kind);
  loaded.delete(name);
}

export function kindOf(json: JsonMap, screenName?: string): OrganismKind | undefined {
  const kind = kinds.get(String(json.organismName));
  return kind?.notOn && kind.notOn === screenName ? undefined : kind;
}

export async function loadOrganism(name: string): Promise<void> {
  const kind = kinds.get(name);
  if (kind?.view && !loaded.has(name)) loaded.set(name, await kind.view());
}

/** The view of a kind, or nothing while it loads. `retry` is there when it hasn't arrived. */
export function useOrganismView(name: string): { View?: View; retry?: () => void } {
  const [answer, setAnswer] = useState<{ failure?: unknown }>({});
  const view = loaded.get(name);
  useEffect(() => {
    if (view || answer.failure) return;
    loadOrganism(name).then(
      () => setAnswer({}),
      (failure) => setAnswer({ failure }),
    );
  }, [name, view, answer.failure]);
  if (hasNotArrived(answer.failure)) return { retry: () => setAnswer({}) };
  if (answer.failure) throw answer.failure;
  return { View: view };
}

/**
 * The block's own record, without what can't be read of it, or nothing. One line in the log then names the first bad
 * field.
 */
export function useOrganism<Schema extends z.ZodMiniType>(
  codec: Schema,
  json: JsonMap,
): z.output<Schema> | undefined {
  return useMemo(() => {
    const { data, error } = codec.safeParse(json, AS_WRITTEN);
    if (!error) return data;
    log.error('organism', `${json.organismName}: ${error.issues[0]?.path.join('.')}`);
    return codec.safeParse(json).data;
  }, [codec, json]);
}
