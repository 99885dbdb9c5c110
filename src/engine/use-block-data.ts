import { dequal } from 'dequal/lite';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import type * as z from 'zod/mini';
import { post } from '@/api/post';
import type { Outcome } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { isBlank } from '@/core/text';
import { type JsonMap, jsonMap } from '@/entities/codecs';
import type { RequestOrgEntity } from '@/entities/request-org';
import type { ActionParams } from '@/entities/structure';
import { useLanguage } from '@/l10n/texts';
import { type Names, useRefresh, useReturn, wasSentSince } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { fetchBlock } from './fetch-block';
import { ListedSince, PageParams, PageSignal, useOrganism } from './organisms';

/**
 * How a block asks the server for its own data.
 *
 * | when                                                              | it asks                                   |
 * | ----------------------------------------------------------------- | ----------------------------------------- |
 * | it is drawn                                                       | if `asksFirst`                            |
 * | its page brings other data, or another language                   | if `asksFirst`, or if it has asked before |
 * | its page is loaded again: by a pull, by "Try again", for a signal | if it has asked before                    |
 * | a signal of `on`, also one from before it was drawn               | always                                    |
 * | the same for an operation that is done, or may be                 | with `money`, on home and "Ma ligne"      |
 * | the customer comes back to its page (`useReturn`)                 | if it has asked before                    |
 * | the view's own `ask()`                                            | always                                    |
 *
 * It sends no signal itself, so that no page loads again because a block has come or asked.
 *
 * Without a path it never asks. The newest request wins. What it has asked for stays, field by field, until a newer
 * answer or the page says otherwise: a page for another subject, such as another line, has to draw its blocks anew. Only
 * what a signal's `body` asks for, such as other favourites, has it wait or fail again, and `money` after an operation.
 */
export interface Plan<Entity> {
  on?: Names | ((entity: Entity | undefined) => Names);
  asksFirst?: (entity: Entity) => unknown;
  /** `told` came with the signal. */
  request: (entity: Entity, told?: JsonMap) => ActionParams | undefined;
  send?: (request: ActionParams) => Promise<Outcome<JsonMap>>;
  /** What of the answer takes the place of what it shows; nothing for an answer that can't be used. */
  take: (answer: JsonMap, shown: Entity) => Partial<Entity> | undefined;
  /** Its balances or operations. Whoever trusts those from before a payment pays again. */
  money?: keyof Entity;
}

/** The open wallet isn't among them: it stays as it is while it asks. */
const GIVING_WAY: unknown[] = [Signal.home, Signal.line];

type Asked<Entity> = {
  /** What the page had brought when it asked. */
  page?: Entity;
  changes: Partial<Entity>;
  status?: 'asking' | 'failed';
  /** It shows what its page has brought, or what it has asked for: it neither waits nor fails. */
  isAnswered?: boolean;
  /** What it showed when an operation was done, or may have been, as long as there is no answer since. */
  doubted?: Entity;
};

/** Of what a block has asked for, all that its page hasn't said otherwise since. */
function changesOver<Entity extends object>(page: Entity, { page: before, changes }: Asked<Entity>) {
  const names = Object.keys(changes) as (keyof Entity)[];
  const kept = names.filter((name) => before === page || dequal(before?.[name], page[name]));
  return Object.fromEntries(kept.map((name) => [name, changes[name]])) as Partial<Entity>;
}

/** A block's record: what its page brought, with what it has asked the server for itself. */
export function useBlockData<Entity extends object>(
  codec: z.ZodMiniType<Entity>,
  json: JsonMap,
  { on, asksFirst, request, send = fetchBlock, take, money }: Plan<Entity>,
) {
  const language = useLanguage();
  // A page that says the same again brings a new object all the same.
  const [brought, setBrought] = useState({ json, language });
  if (!dequal(brought, { json, language })) setBrought({ json: { ...json }, language });
  const page = useOrganism(codec, brought.json);
  const [asked, setAsked] = useState<Asked<Entity>>({ changes: {} });
  const entity = page && { ...page, ...changesOver(page, asked) };
  const questionOf = (told?: JsonMap) => {
    const question = entity && request(entity, told);
    return isBlank(question?.path) ? undefined : question;
  };
  const isDue = Boolean(page && asked.page !== page && (asked.page || asksFirst?.(page)) && questionOf());

  const newest = useRef(0);
  /** `told` came with the signal. Nobody has asked for a renewal. */
  const ask = async (told?: JsonMap, isRenewal = false): Promise<void> => {
    const question = questionOf(told);
    if (!page || !entity || !question) return;
    const own = ++newest.current;
    setAsked((before) => ({
      page,
      changes: changesOver(page, before),
      status: 'asking',
      isAnswered: (before.isAnswered ?? !asksFirst?.(page)) && !told,
      doubted: before.doubted,
    }));
    // Signals that come together cost one request.
    await Promise.resolve();
    if (newest.current !== own) return;
    const answer = await quietly(() => send(question), isRenewal);
    if (newest.current !== own) return;
    const taken = answer.isOk() ? take(answer.value, entity) : undefined;
    // Of some customers the server speaks with the page alone: it refuses this, or says nothing that can be read.
    const isLost = answer.isErr() && answer.error.fate !== 'refused' && answer.error.type !== 'parse';
    setAsked((before) => ({
      ...before,
      changes: { ...before.changes, ...taken },
      status: taken ? undefined : 'failed',
      isAnswered: before.isAnswered || taken !== undefined,
      doubted: taken || !(isLost || (money && money in before.changes)) ? undefined : before.doubted,
    }));
  };
  /** An operation is done, or may be. */
  const doubt = () => {
    // Without a question, only its page can say what holds now.
    if (questionOf()) setAsked((before) => ({ ...before, doubted: entity }));
    return ask();
  };
  const askIfDue = useEffectEvent(() => void (isDue && ask()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: other data is another question
  useEffect(() => askIfDue(), [page]);
  const signals = typeof on === 'function' ? on(page) : on;
  useRefresh(signals, ({ body }) => ask(body));
  useRefresh(use(PageSignal), () => asked.page && ask());
  useReturn({ renew: () => asked.page && ask(undefined, true), isBehind: asked.status === 'failed' });
  const done = money && GIVING_WAY.includes(use(PageParams).screenName) ? Signal.done : undefined;
  useRefresh(done, doubt);
  const listedSince = use(ListedSince);
  // Of a signal that it missed it learns only that something has changed: its `body` was for whoever was there.
  const catchUp = useEffectEvent(() => {
    if (wasSentSince(listedSince, done)) void doubt();
    else if (wasSentSince(listedSince, signals)) void ask();
  });
  useEffect(() => catchUp(), []);
  const isInDoubt = Boolean(money && asked.doubted && dequal(entity?.[money], asked.doubted[money]));
  const status = asked.isAnswered && !isInDoubt ? undefined : isDue ? 'asking' : asked.status;
  return { entity, isAsking: status === 'asking', hasFailed: status === 'failed', isInDoubt, ask };
}

/** Takes these fields of an answer that is written as the block itself is. */
export const takeFields =
  <Entity extends object>(codec: z.ZodMiniType<Entity>, ...fields: (keyof Entity)[]) =>
  (answer: JsonMap): Partial<Entity> | undefined => {
    const newer = codec.safeParse(answer).data;
    const said = newer && fields.filter((name) => newer[name] !== undefined);
    return said && (Object.fromEntries(said.map((name) => [name, newer?.[name]])) as Partial<Entity>);
  };

type SelfLoading = { request?: RequestOrgEntity; screenName?: string };

/** The plan of a block that loads itself as its `request` says. An answer that is no whole block is read by `changes`. */
export const loadsItself = <Entity extends SelfLoading>(
  codec: z.ZodMiniType<Entity>,
  {
    changes,
    more,
  }: { changes?: z.ZodMiniType<Partial<Entity>>; more?: (entity: Entity) => JsonMap | undefined } = {},
): Plan<Entity> => ({
  asksFirst: ({ request }) => request?.selfCall,
  request: (entity) => ({
    path: entity.request?.path,
    body: { ...entity.request?.requestParams, ...more?.(entity) },
  }),
  send: ({ path = '', body }) => post(jsonMap, path, body),
  take(json, shown) {
    if (changes) return changes.safeParse(json).data;
    const newer = codec.safeParse(json).data;
    const nothing = Object.fromEntries(Object.keys(shown).map((name) => [name, undefined]));
    // An answer needn't say again how it was asked for.
    const { request, screenName = shown.screenName } = newer ?? {};
    const next = isBlank(request?.path) ? shown.request : request;
    return newer && { ...nothing, ...newer, request: next, screenName };
  },
});
