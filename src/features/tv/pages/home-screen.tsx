import { useEffect, useState } from 'react';
import { quietly } from '@/core/http-client';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { Icon } from '@/design/pictures/icon';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { useReturn } from '@/navigation/refresh';
import { HomeMosaic } from '../catalogue/mosaic';
import type { PagesConfig } from '../platform/bootstrap';
import { trackTv } from '../platform/events';
import { userBloc } from '../platform/user';
import { tvTexts } from '../texts';
import { PageFailed, PageTitle, PartFailed, TvScaffold } from '../views/frame';
import { Sections } from '../views/sections';
import styles from './home-screen.module.css';

export function HomeScreen({ pages }: { pages: PagesConfig[] }) {
  const home = useOwnCubit(() => new HomeMosaic());
  const create = () => void home.create(pages, userBloc.state.continueWatchingList ?? []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, and after that on "Try again"
  useEffect(create, []);
  useCubitListener(userBloc, ({ continueWatchingList: begun }, previous) => {
    if (begun && begun !== previous.continueWatchingList) void home.updateContinueWatching(begun);
  });
  const { isLoading, segments, failure, continued } = useCubit(home, (state) => state);
  useReturn({ renew: () => quietly(create), isBehind: failure !== undefined });
  const [selected, setSelected] = useState(0);
  const segment = segments?.[selected];

  if (!segment) {
    return (
      <TvScaffold testId="home_screen_idle">
        {failure && !isLoading ? <PageFailed failure={failure} onRetry={create} /> : <LoadingBar />}
      </TvScaffold>
    );
  }
  const sections = segment.sections.map((section) =>
    section.kind === 'continueWatching' && continued ? { ...section, items: continued } : section,
  );
  const search = (
    <BasicIconButton
      icon="atom_primaryicon_search_outlined.svg"
      label={tvTexts().search}
      onPressed={() => navigate('/TvSearchPagePath')}
    />
  );
  return (
    <TvScaffold testId="home_screen" actions={search}>
      <PageTitle title="Tavik TV" picture={<Icon name="/assets/svg/live_tv_logo.svg" size={40} />} />
      <div role="tablist" className={styles.tabs}>
        {segments.map(({ name }, index) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
            key={index}
            type="button"
            role="tab"
            aria-selected={index === selected}
            onClick={() => {
              setSelected(index);
              trackTv('Content Browsing Started', { section_name: name });
            }}
          >
            <span>{name}</span>
          </button>
        ))}
      </div>
      <div key={selected} role="tabpanel" aria-label={segment.name}>
        {!segment.failure && <Sections sections={sections} />}
        {segment.failure && (isLoading ? <LoadingBar /> : <PartFailed onRetry={create} />)}
      </div>
    </TvScaffold>
  );
}

const LoadingBar = () => <div role="status" aria-label={S.label_loading} className={styles.loading} />;
