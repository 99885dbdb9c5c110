import { useCallback, useState } from 'react';
import { BasicInput } from '@/design/inputs/input';
import { Icon } from '@/design/pictures/icon';
import { Spoken } from '@/design/text/spoken';
import { useLoaded } from '@/engine/use-loaded';
import { search } from '../catalogue/tiles';
import { tvTexts } from '../texts';
import { LoadingIndicator, Notice, PartFailed, TvScaffold } from '../views/frame';
import { Sections } from '../views/sections';
import styles from './search-page.module.css';

const SHORTEST_QUERY = 3;

export default function SearchPage() {
  const [text, setText] = useState<string>();
  /** The last text that was long enough: what it has found stays while the customer corrects it. */
  const [query, setQuery] = useState('');
  const change = (typed: string) => {
    setText(typed);
    if (typed.length >= SHORTEST_QUERY) setQuery(typed);
  };
  const field = (
    <BasicInput
      autofocus
      value={text ?? ''}
      onChanged={change}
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
      {text === undefined && <Notice message={tvTexts().searchPrompt} />}
      {text !== undefined && text.length < SHORTEST_QUERY && <Notice message={tvTexts().searchTooShort} />}
      {query && <Results key={query} query={query} />}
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
