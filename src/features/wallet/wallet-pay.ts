import * as z from 'zod/mini';
import { post } from '@/api/post';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { showFailure } from '@/engine/submission';
import { type JsonMap, jsonMap, opt, text } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { TextEntity } from '@/entities/text-entity';

/** The page, and what a search on it finds. */
export const DataScreenWalletPayEntity = z.object({
  listTags: opt(z.array(z.object({ label: opt(TextEntity), tag: opt(text) }))),
  requestSearch: opt(RequestOrgEntity),
  organisms: opt(jsonMap),
});
export type DataScreenWalletPayEntity = z.output<typeof DataScreenWalletPayEntity>;

interface State {
  page?: DataScreenWalletPayEntity;
  failure?: AppException;
  /** Stands in place of the page's services. */
  found?: DataScreenWalletPayEntity;
  isSearching?: boolean;
}

const DATA = '/screens/data';

/** The services that can be paid with the wallet. */
export class WalletPay extends Cubit<State> {
  constructor(private readonly body: JsonMap = {}) {
    super({});
  }

  load = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    this.emit({ failure: undefined });
    const answer = await post(DataScreenWalletPayEntity, DATA, this.body);
    if (isNewest()) this.emit(answer.isOk() ? { page: answer.value } : { failure: answer.error });
  };

  /** Without a keyword the page's own services show again. */
  async search(keyword: string | undefined): Promise<void> {
    const isNewest = this.beginRequest('search');
    this.emit({ found: undefined, isSearching: keyword !== undefined });
    if (keyword === undefined) return;
    const { path = DATA, requestParams = {} } = this.state.page?.requestSearch ?? {};
    const body = 'searchValue' in requestParams ? { ...requestParams, searchValue: keyword } : requestParams;
    const answer = await post(DataScreenWalletPayEntity, path, body);
    if (isNewest()) this.emit({ found: answer.orTee(showFailure).unwrapOr(undefined), isSearching: false });
  }
}
