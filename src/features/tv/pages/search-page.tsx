import { useCallback, useState } from 'react';
import { useLoaded } from '@/core/use-loaded';
import { BasicInput } from '@/design/inputs/input';
import { Icon } from '@/design/pictures/icon';
import { Spoken } from '@/design/text/spoken';
import { search } from '../catalogue/tiles';
import { tvTexts } from '../texts';
import { LoadingIndicator, Notice, PartFailed, TvScaffold } from '../views/frame';
import { Sections } from '../views/sections';
import styles from './search-page.module.css';

const SHORTEST_QUERY = 3;

export default function SearchPage() {
  const [query, setQuery] = useState<string>();
  const content = () => {
    if (query === undefined) return <Notice message={tvTexts().searchPrompt} />;
    if (query.length < SHORTEST_QUERY) return <Notice message={tvTexts().searchTooShort} />;
    return <Results key={query} query={query} />;
  };
  const field = (
    <BasicInput
      autofocus
      value={query ?? ''}
      onChanged={setQuery}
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
      {content()}
    </TvScaffold>
  );
}

function Results({ query }: { query: string }) {
  const { value: groups, failure, retry } = useLoaded(useCallback(() => search(query), [query]));
  if (failure) return <PartFailed message={tvTexts().searchFailed} onRetry={retry} />;
  if (!groups?.some(({ assets }) => assets.length)) {
    return (
      <>
        <div role="status">{groups && <Notice message={tvTexts().noResults} />}</div>
        {!groups && <LoadingIndicator />}
      </>
    );
  }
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
