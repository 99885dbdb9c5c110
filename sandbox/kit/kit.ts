import { dataFor, type Form, templateOfFields } from './forms';

const LANGUAGES = ['fr', 'en', 'ar'] as const;
export type Language = (typeof LANGUAGES)[number];
export const isLanguage = (value: unknown): value is Language => LANGUAGES.includes(value as Language);

export type Said = Record<Language, string>;
export const said = (fr: string, en: string, ar: string): Said => ({ fr, en, ar });

export type Json = Record<string, unknown>;

/** Who signs in here. What a feature keeps of a customer lives in a `slice`, not in this record. */
export interface Customer {
  msisdn: string;
  firstName: string;
  lastName: string;
  language: Language;
  /** A business code that answers every sign-in, for customers who can't. */
  barred?: string;
  /** The four digits of the wallet; undefined for customers without one. */
  secretCode?: string;
  hasLine: boolean;
}

/** One request, as an endpoint sees it. */
export interface Call {
  /** Without the "/public" of guests. */
  path: string;
  /** The part of the path behind an endpoint declared as "/path/*". */
  rest: string;
  body: Json;
  query: URLSearchParams;
  headers: Headers;
  language: Language;
  /** Absent for guests. */
  customer?: Customer;
  say(texts: Said): string;
}

export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly answer: { code?: string | number; message?: string },
  ) {
    super(answer.message ?? `refused with ${status}`);
  }
}

/** Ends a request as the operator's backend would refuse it. */
export function refuse(status: number, code: string | number, message?: string): never {
  throw new Refusal(status, { code, message });
}

/** An answer with a status of its own; endpoints return plain JSON for 200. */
export class Answer {
  constructor(
    readonly status: number,
    readonly body?: unknown,
    readonly headers?: Record<string, string>,
  ) {}
}

type Handler<C extends Call> = (call: C) => unknown;
export type SignedIn = Call & { customer: Customer };

export interface Endpoint {
  /** Who may call it without a session: nobody, whoever writes "/public" in front, or everybody. */
  guests: 'never' | 'public' | 'always';
  handle: Handler<SignedIn>;
}

const endpoints = new Map<string, Endpoint>();

const declare = (guests: Endpoint['guests']) => (paths: string, handle: Handler<SignedIn>) => {
  for (const path of paths.split(' ')) {
    if (endpoints.has(path)) throw new Error(`${path} is declared twice`);
    endpoints.set(path, { guests, handle });
  }
};

/** An endpoint for signed-in customers: `endpoint('/wallet/verify', …)`; "/deeplinks/*" matches one more segment. */
export const endpoint = declare('never');

/** An endpoint that guests reach too, under "/public". */
export const publicEndpoint = declare('public') as (paths: string, handle: Handler<Call>) => void;

/** An endpoint that takes no notice of the session. */
export const openEndpoint = declare('always') as (paths: string, handle: Handler<Call>) => void;

export function findEndpoint(path: string): { endpoint: Endpoint; rest: string } | undefined {
  const exact = endpoints.get(path);
  if (exact) return { endpoint: exact, rest: '' };
  const cut = path.lastIndexOf('/') + 1;
  const wild = endpoints.get(`${path.slice(0, cut)}*`);
  return wild && { endpoint: wild, rest: decodeURIComponent(path.slice(cut)) };
}

/**
 * State that a feature keeps for each customer, made when first asked for:
 * `const wallet = slice(() => ({ balance: 125_000 }))`, then `wallet(customer).balance -= 500`.
 */
export function slice<State>(seed: (customer: Customer) => State): (customer: Customer) => State {
  const states = new WeakMap<Customer, State>();
  return (customer) => {
    let state = states.get(customer);
    if (!state) {
      state = seed(customer);
      states.set(customer, state);
    }
    return state;
  };
}

/** One block of a page: its kind and title stand in the template, so that its skeleton shows before the data. */
export interface Block {
  organismName: string;
  sectionTitle?: Said;
  /** The block's record in wire form; nothing leaves the block out. */
  data?: (call: Call) => object | undefined;
}

export interface Screen {
  title?: Said;
  /** Guests see it too. */
  guests?: boolean;
  /** It also answers the requests that name no screen, but an item of this type. */
  entityType?: string;
  appBar?: Json;
  blocks?: Record<string, Block>;
  footer?: Record<string, Block>;
  /** By kind of block: the fields that the template writes one by one. */
  forms?: Record<string, Form>;
  /** The whole answer of a page that has no template, or fields beside the blocks. */
  data?: (call: Call) => object;
  /** A template written by hand instead of the one made from the blocks. */
  template?: (say: (texts: Said) => string) => string;
}

export const screens = new Map<string, Screen>();

export function screen(name: string, declaration: Screen): void {
  if (screens.has(name)) throw new Error(`the screen ${name} is declared twice`);
  screens.set(name, declaration);
}

export function screenAskedFor({ screenName, entityType }: Json): string {
  const ofEntity = ([, declaration]: [string, Screen]) => entityType && declaration.entityType === entityType;
  return String(screenName ?? [...screens].find(ofEntity)?.[0]);
}

/** The app draws nothing for a kind that it doesn't know. */
const HIDDEN = { organismName: 'none' };

/** A block of a later release. */
const LATER = '"later":{"organismName":"org_of_next_release","items":[{}]}';

const MAPS = ['blocks', 'footer'] as const;
const WIRE_KEYS = { blocks: 'organisms', footer: 'footer' } as const;

/** The mustache text of a screen. Like an operator's, it doesn't say which screen it is. */
export function templateOf(name: string, language: Language): string | undefined {
  const declaration = screens.get(name);
  if (!declaration) return undefined;
  const say = (texts: Said) => texts[language];
  if (declaration.template) return declaration.template(say);
  if (!declaration.blocks) return undefined;
  const members: string[] = [];
  if (declaration.title) members.push(`"screenTitle":${JSON.stringify(say(declaration.title))}`);
  if (declaration.appBar) members.push(`"appBar":${JSON.stringify(declaration.appBar)}`);
  members.push('"checkEmpty":"{{checkEmpty}}"{{#title}},"title":"{{title}}"{{/title}}');
  members.push('"message":"{{message}}"');
  for (const map of MAPS) {
    const blocks = Object.entries(declaration[map] ?? {}).map(([key, block]) => {
      const { organismName, sectionTitle } = block;
      const head = JSON.stringify({ organismName, sectionTitle: sectionTitle && say(sectionTitle) }).slice(
        0,
        -1,
      );
      const data = `${WIRE_KEYS[map]}.${key}`;
      const fields = templateOfFields(declaration.forms?.[organismName]);
      return `${JSON.stringify(key)}:${head}{{#${data}}}${fields}{{/${data}}} }`;
    });
    if (blocks.length) members.push(`"${WIRE_KEYS[map]}":{${[...blocks, LATER].join(',')}}`);
  }
  return `{${members.join(',')}}`;
}

/** The data answer of a screen for this call; undefined when there is no such screen. */
export function dataOf(name: string, call: Call): Json | undefined {
  const declaration = screens.get(name);
  if (!declaration) return undefined;
  const answer: Json = { screenName: name, ...declaration.data?.(call) };
  for (const map of MAPS) {
    if (!declaration[map]) continue;
    answer[WIRE_KEYS[map]] = Object.fromEntries(
      Object.entries(declaration[map]).map(([key, { data }]) => [key, data ? (data(call) ?? HIDDEN) : {}]),
    );
  }
  return answer;
}

/** The same as its template takes it. */
export function dataForTemplate(name: string, answer: Json): Json {
  const declaration = screens.get(name);
  const data = { ...answer };
  for (const map of MAPS) {
    const blocks = Object.entries(declaration?.[map] ?? {});
    if (!blocks.length) continue;
    const records = Object(answer[WIRE_KEYS[map]]);
    data[WIRE_KEYS[map]] = Object.fromEntries(
      blocks.map(([key, { organismName }]) => [
        key,
        dataFor(records[key], declaration?.forms?.[organismName]),
      ]),
    );
  }
  return data;
}
