import { useState } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicInput } from '@/design/inputs/input';
import { Icon } from '@/design/pictures/icon';
import { Spoken } from '@/design/text/spoken';
import { Loader } from '../catalogue/loader';
import { type SearchGroup, search } from '../catalogue/tiles';
import { tvTexts } from '../texts';
import { LoadingIndicator, Notice, PartFailed, TvScaffold } from '../views/frame';
import { Sections } from '../views/sections';
import styles from './search-page.module.css';

const SHORTEST_QUERY = 3;

export default function SearchPage() {
  const results = useOwnCubit(() => new Loader<SearchGroup[]>());
  const [query, setQuery] = useState<string>();
  const onChanged = (text: string) => {
    setQuery(text);
    if (text.length >= SHORTEST_QUERY) void results.load(() => search(text));
  };
  const isTooShort = query !== undefined && query.length < SHORTEST_QUERY;
  const field = (
    <BasicInput
      autofocus
      value={query ?? ''}
      onChanged={onChanged}
      label={tvTexts().search}
      hintText={tvTexts().search}
      keyboardType="search"
      prefixIcon={<Icon name="atom_primaryicon_search_outlined.svg" size={20} color="currentColor" />}
    />
  );
  return (
    <TvScaffold title={<div className={styles.field}>{field}</div>}>
      <Spoken>
        <h1>{tvTexts().search}</h1>
      </Spoken>
      {isTooShort ? <Notice message={tvTexts().searchTooShort} /> : <Results results={results} />}
    </TvScaffold>
  );
}

function Results({ results }: { results: Loader<SearchGroup[]> }) {
  const { isLoading, value: groups, failure } = useCubit(results, (state) => state);
  if (isLoading) return <LoadingIndicator />;
  if (failure) return <PartFailed message={tvTexts().searchFailed} onRetry={results.retry} />;
  if (!groups) return <Notice message={tvTexts().searchPrompt} />;
  if (!groups.some(({ assets }) => assets.length)) return <Notice message={tvTexts().noResults} />;
  return (
    <Sections
      sections={groups.map(({ groupCodename, assets }) => ({
        kind: 'assets',
        name: groupCodename,
        items: assets,
      }))}
    />
  );
}
