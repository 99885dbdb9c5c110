import * as z from 'zod/mini';
import { post } from '@/api/post';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { opt, rows, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Thumbnail } from '@/entities/thumbnail';

/** A service that a search has found. */
export const Post = z.object({
  id: opt(text),
  title: opt(text),
  subTitle: opt(text),
  thumbnail: opt(Thumbnail),
  destinationModel: opt(DestinationModel),
});
export type Post = z.output<typeof Post>;

const Found = z.object({ results: vital(rows(Post)) });

/** "5G" is a search; one character isn't. */
export const isSearch = (keyword: string) => keyword.length >= 2;

interface SearchState {
  searchKeyword: string;
  /** Those of the search before stay while the next one is under way. */
  posts: Post[];
  isLoading: boolean;
  failure?: AppException;
}

export class SearchBloc extends Cubit<SearchState> {
  constructor() {
    super({ searchKeyword: '', posts: [], isLoading: false });
  }

  async search(searchKeyword = this.state.searchKeyword): Promise<void> {
    const isNewest = this.beginRequest();
    const isLoading = isSearch(searchKeyword);
    this.emit({ searchKeyword, isLoading, failure: undefined });
    if (!isLoading) return this.emit({ posts: [] });
    const body = { screenName: 'SEARCH', search: { searchedText: searchKeyword } };
    const answer = await post(Found, '/screens/data', body, { guests: true });
    if (!isNewest()) return;
    this.emit({
      isLoading: false,
      ...(answer.isOk() ? { posts: answer.value.results ?? [] } : { failure: answer.error }),
    });
  }
}
