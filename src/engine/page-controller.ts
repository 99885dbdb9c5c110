import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { customBodyOf } from '@/api/custom-screens-body';
import { refusalOf } from '@/api/error-messages';
import { keepPage, keptPage } from '@/api/kept-pages';
import { getAllTemplate, getDataPage, getTemplatePage } from '@/api/pages';
import { read } from '@/api/post';
import { Cubit } from '@/core/cubit';
import { type AppException, type Outcome, ParseException, RemoteException } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { log } from '@/core/log';
import { clearResponseCache } from '@/core/response-cache';
import { isBlank } from '@/core/text';
import type { JsonMap } from '@/entities/codecs';
import { StructuresDto } from '@/entities/structure';
import { type RefreshSignal, refreshAndWait, refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { loadOrganism } from './organisms';
import { renderTemplate } from './render-template';
import { readBlock } from './unread-block';

export interface PageRequest {
  /** The body of the data request; `screenName` in it names the page. */
  params: JsonMap;
  /**
   * "template" shows the template's blocks as placeholders while the data is on its way; "templateOfAnswer" finds the
   * template only by the name in the data; "data" pages come whole from the server; "templateAlone" pages have no data.
   */
  from?: 'template' | 'templateOfAnswer' | 'data' | 'templateAlone';
  /** For a page with a template: it shows at once as it last was, also without a network. */
  keep?: boolean;
}

interface PageState {
  /** What the page was asked with that shows. */
  shown: JsonMap;
  /** The page with nothing filled in: what its placeholders are drawn from. */
  skeleton?: StructuresDto;
  page?: StructuresDto;
  /** The keys of its blocks: pages that differ only in their order would count as equal. */
  order?: string[];
  /** Why there is no page. */
  failure?: AppException;
  /** Why the page that shows is an earlier one than was asked for. */
  outdated?: AppException;
}

function fill(template: string, data: JsonMap): Outcome<StructuresDto> {
  try {
    return read(StructuresDto, renderTemplate(template, data));
  } catch (error) {
    log.error('template error  ', error);
    return err(new ParseException(error));
  }
}

/** The stored template, or the server's where this device has none yet. */
async function templateOf(screenName: string): Promise<Outcome<string>> {
  const stored = getTemplatePage(screenName);
  if (stored.isOk()) return stored;
  return (await getAllTemplate()).andThen(() => getTemplatePage(screenName));
}

const blocksOf = ({ organisms = {}, footer = {} }: StructuresDto) => [
  ...Object.values(organisms),
  ...Object.values(footer),
];

/** Asks for the views of the blocks that are read. The block itself tells when its code can't be had. */
function preload(blocks: unknown[]): Promise<unknown> {
  const kinds = new Set(blocks.map((block) => String(Object(block).organismName)));
  return Promise.allSettled([...kinds].map(loadOrganism));
}

/** The page as it last was on this device. */
function lastPage(screenName: string): StructuresDto | undefined {
  const data = keptPage(screenName);
  const page = data && getTemplatePage(screenName).andThen((template) => fill(template, data));
  return page?.unwrapOr(undefined);
}

/** Has the blocks of a kept page ready, so that it is drawn whole at once, without placeholders first. */
export async function preloadKeptPage(screenName: string): Promise<void> {
  const page = lastPage(screenName);
  if (page) await preload(blocksOf(page));
}

/** A signal without parameters has a page ask as last time. Empty ones clear the filter: it asks as it was opened. */
export function paramsAfter<Params>(
  body: JsonMap | undefined,
  last: Params,
  opened: Params,
): JsonMap | Params {
  if (!body) return last;
  return Object.keys(body).length ? body : opened;
}

let pages = 0;

/**
 * Loads one page that the server describes, and loads it again when asked to.
 *
 * |                             | it asks with                          | meanwhile, and if it fails                   |
 * | --------------------------- | ------------------------------------- | -------------------------------------------- |
 * | `load()`                    | what it was last asked with           | what shows stays                             |
 * | `translate()`               | that, without a filter by labels      | the same                                     |
 * | `reload()`                  | the same, and has its blocks ask too  | the same                                     |
 * | `reload({ refresh: true })` | the same                              | placeholders, then the failure               |
 * | `reload({ body })`          | that; if empty, as when it was opened | the same: old rows would pass for its result |
 * | `renew()`                   | what it was last asked with           | what shows stays, as if it had never asked   |
 * | `change(params)`            | them                                  | the same                                     |
 *
 * `reload()` and `renew()` first forget all answers that this device has kept.
 */
export class PageController extends Cubit<PageState> {
  /** The refresh signal to all that stands on the page. */
  readonly toBlocks = `blocks of page ${++pages}`;
  readonly #from: NonNullable<PageRequest['from']>;
  readonly #keep: boolean;
  /** Names the template for good: later parameters only ask for other data. */
  readonly screenName: string;
  readonly #opened: JsonMap;
  #params: JsonMap;
  /** To be renewed at the next return, however short: the last load has failed, and another one may not. */
  isBehind = false;

  constructor({ params, from = 'template', keep = false }: PageRequest) {
    super({ shown: params, page: keep ? lastPage(String(params.screenName)) : undefined });
    this.#keep = keep;
    this.screenName = String(params.screenName ?? '');
    this.#opened = this.#params = params;
    this.#from = from;
  }

  /** What it was last asked with. */
  get params(): JsonMap {
    return this.#params;
  }

  /**
   * Of several loads the last one counts. `params` may say who asks, such as a newer secret code. Nobody has asked for a
   * renewal: what shows stays as it is, whatever the answer. Gives why it has failed.
   */
  async load(params = this.#params, isRenewal = false): Promise<AppException | undefined> {
    this.#params = params;
    this.isBehind = false;
    const isNewest = this.beginRequest();
    const page = await this.#readPage(isNewest, isRenewal).catch((error) => {
      log.error('page', error);
      return err(new RemoteException('unknown', { rootException: error }));
    });
    if (!page || !isNewest()) return;
    this.isBehind = page.isErr() && !refusalOf(page.error);
    if (page.isErr()) {
      const { error } = page;
      if (!this.state.page) this.emit({ failure: error });
      else if (!isRenewal) this.emit({ outdated: error });
      if (!isRenewal && error.fate === 'refused') refreshPage(Signal.notDone);
      return error;
    }
    void preload(blocksOf(page.value));
    const order = Object.keys(page.value.organisms ?? {});
    this.emit({ shown: params, page: page.value, order, failure: undefined, outdated: undefined });
  }

  /** For another language, in which the labels that a filter went by are others. */
  async translate(): Promise<void> {
    const isFiltered = 'filterValue' in this.#params || 'filterValueMultiple' in this.#params;
    await this.load(isFiltered ? this.#opened : this.#params);
  }

  /** For whoever comes back to it. Its blocks see to themselves. */
  async renew(): Promise<void> {
    const isNewest = this.beginRequest();
    await clearResponseCache();
    // What the customer has asked for on their way back, such as another line, is on its way.
    if (isNewest()) await this.load(this.#params, this.state.page !== undefined);
  }

  /** For another subject, such as another line. Gives why that can't be had. */
  async change(params: JsonMap): Promise<AppException | undefined> {
    const before = this.#params;
    const { outdated } = this.state;
    const reason = await this.load(params);
    if (reason && this.state.page) {
      this.#params = before;
      this.emit({ outdated });
    }
    return reason;
  }

  /** The change that is on its way no longer counts: the page stays as it was. */
  callOffChange(): void {
    this.dropRequest();
    this.#params = this.state.shown;
  }

  async reload({ body, refresh = false }: RefreshSignal = {}): Promise<void> {
    const stays = !body && !refresh;
    // A filter may say what to ask for without naming the page again.
    const { screenName } = this.#opened;
    if (body) this.#params = { screenName, ...paramsAfter(body, this.#params, this.#opened) };
    if (!stays) {
      this.dropRequest();
      this.emit({ page: undefined, failure: undefined, outdated: undefined });
    }
    // At once: a block that also hears what the page has heard then asks only once.
    const blocks = stays && refreshAndWait(this.toBlocks);
    await clearResponseCache();
    await Promise.all([this.load(), blocks]);
  }

  /** Nothing once a newer load has begun. */
  async #readPage(isNewest: () => boolean, isRenewal: boolean): Promise<Outcome<StructuresDto> | undefined> {
    if (this.#from === 'templateAlone')
      return (await templateOf(this.screenName)).andThen((text) => fill(text, {}));
    // Asked for anew each time: the operator, or another language, may have changed it.
    const template = this.#from === 'template' ? await templateOf(this.screenName) : undefined;
    if (!isNewest()) return;
    if (template) {
      if (template.isErr()) return err(template.error);
      // With a number outside quotes, a template gives JSON only once it has its data.
      const skeleton = fill(template.value, {}).unwrapOr(undefined);
      if (skeleton) void preload(blocksOf(skeleton).map(readBlock));
      this.emit({ skeleton });
    }

    const answer = await quietly(() => this.#askForData(), isRenewal);
    if (!isNewest()) return;
    if (answer.isErr() || this.#from === 'data') return answer;
    const data = z.encode(StructuresDto, answer.value) as JsonMap;
    const page = (template ?? (await templateOf(answer.value.screenName ?? ''))).andThen((text) =>
      fill(text, data),
    );
    if (this.#keep && page.isOk()) void keepPage(this.screenName, answer.value);
    return template ? page : page.map((filled) => ({ ...filled, screenName: answer.value.screenName }));
  }

  #askForData(): Promise<Outcome<StructuresDto>> {
    const apiVersion = this.state.skeleton?.apiVersion;
    return getDataPage(
      { ...this.#params, ...customBodyOf(String(this.#params.screenName)) },
      { headers: isBlank(apiVersion) ? {} : { 'X-Api-Version': apiVersion } },
    );
  }
}
