import { err } from 'neverthrow';
import { getCustomScreensBody } from '@/api/custom-screens-body';
import { keepPage, keptPage } from '@/api/kept-pages';
import { getAllTemplate, getDataPage, getTemplatePage } from '@/api/pages';
import { read } from '@/api/post';
import { Cubit } from '@/core/cubit';
import { type AppException, type Outcome, ParseException, RemoteException } from '@/core/failures';
import { log } from '@/core/log';
import { parseJson } from '@/core/parse-json';
import { clearResponseCache } from '@/core/response-cache';
import { isBlank } from '@/core/text';
import type { JsonMap } from '@/entities/codecs';
import { StructuresDto } from '@/entities/structure';
import { loadOrganism, organismsRegistered } from './organisms';
import { renderTemplate } from './render-template';

export interface PageRequest {
  /** The body of the data request; `screenName` in it names the page. */
  params: JsonMap;
  /**
   * "template" shows the template's blocks as placeholders while the data is on its way; "templateOfAnswer" finds the
   * template only by the name in the data; "data" pages come whole from the server.
   */
  from?: 'template' | 'templateOfAnswer' | 'data';
  /** For a page with a template: it shows at once as it last was, also without a network. */
  keep?: boolean;
}

interface PageState {
  /** The page with nothing filled in: what its placeholders are drawn from. */
  skeleton?: StructuresDto;
  page?: StructuresDto;
  /** Why the last load failed. An earlier page stays beside it. */
  failure?: AppException;
}

function fill(template: string, data: JsonMap): Outcome<StructuresDto> {
  try {
    return read(StructuresDto, parseJson(renderTemplate(template, data)));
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

function preload(page: StructuresDto): void {
  for (const block of [...Object.values(page.organisms ?? {}), ...Object.values(page.footer ?? {})]) {
    void loadOrganism(String(Object(block).organismName));
  }
}

/** Loads one page that the server describes, and loads it again when asked to. */
export class PageController extends Cubit<PageState> {
  readonly #from: NonNullable<PageRequest['from']>;
  readonly #keep: boolean;
  #params: JsonMap;
  #template = '';
  #loads = 0;

  constructor({ params, from = 'template', keep = false }: PageRequest) {
    super({});
    this.#keep = keep;
    this.#params = params;
    this.#from = from;
  }

  /** The page stays as it is until the new one is there. Of several loads the last one counts. */
  async load({ params = this.#params }: { params?: JsonMap } = {}): Promise<void> {
    this.#params = params;
    this.#loads += 1;
    const turn = this.#loads;
    const isCurrent = () => turn === this.#loads && !this.closed;

    try {
      await organismsRegistered();
    } catch (error) {
      return this.emit({ failure: new RemoteException('network', { rootException: error }) });
    }
    if (this.#from === 'template') {
      // Asked for anew each time: the operator, or another language, may have changed it.
      const skeleton = await this.#findTemplate(this.#screenName);
      if (!isCurrent()) return;
      if (skeleton.isErr()) return this.emit({ failure: skeleton.error });
      this.emit({ skeleton: skeleton.value, page: this.state.page ?? this.#keptPage() });
    }
    const page = await this.#readPage();
    if (!isCurrent()) return;
    if (page.isErr()) return this.emit({ failure: page.error });
    preload(page.value);
    this.emit({ page: page.value, failure: undefined });
  }

  /** What pulling the page down does: everything is asked of the server anew. */
  async refresh(): Promise<void> {
    await clearResponseCache();
    await this.load();
  }

  get #screenName(): string {
    return String(this.#params.screenName ?? '');
  }

  #keptPage(): StructuresDto | undefined {
    const data = this.#keep && keptPage(this.#screenName);
    return data ? fill(this.#template, data).unwrapOr(undefined) : undefined;
  }

  async #findTemplate(screenName: string): Promise<Outcome<StructuresDto>> {
    const template = await templateOf(screenName);
    const skeleton = template.andThen((text) => fill(text, {}));
    if (template.isOk() && skeleton.isOk()) {
      this.#template = template.value;
      preload(skeleton.value);
    }
    return skeleton;
  }

  async #readPage(): Promise<Outcome<StructuresDto>> {
    const extra = getCustomScreensBody();
    const isMeant = extra?.screenNames?.includes(String(this.#params.screenName));
    const apiVersion = this.state.skeleton?.apiVersion;
    const answer = await getDataPage(
      { ...this.#params, ...(isMeant && extra?.body) },
      { headers: isBlank(apiVersion) ? {} : { 'X-Api-Version': apiVersion } },
    );
    if (answer.isErr() || this.#from === 'data') return answer;
    if (this.#from === 'templateOfAnswer') {
      const template = await templateOf(answer.value.screenName ?? '');
      if (template.isErr()) return err(template.error);
      this.#template = template.value;
    }
    if (this.#keep) void keepPage(this.#screenName, answer.value);
    return fill(this.#template, StructuresDto.encode(answer.value) as JsonMap);
  }
}
