import { useCallback, useEffect, useState } from 'react';
import { getStoryById } from '@/api/stories';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonScaffold } from '@/design/page/page-frame';
import { useLoaded } from '@/engine/use-loaded';
import type { ItemStory } from '@/entities/stories';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { StoryView } from './story-view';

/** The operator's stories, one after the other. It closes after the last. */
export default function FullScreenStoryPage({ data, close }: PageProps<'/FullScreenStoryPage'>) {
  const { listStories, index, isFromDeepLink } = data;
  if (isFromDeepLink) return <LinkedStory id={listStories[0]?.itemId ?? ''} close={close} />;
  return <Stories stories={listStories} first={index} close={close} />;
}

function LinkedStory({ id, close }: { id: string; close: () => void }) {
  const { value, failure } = useLoaded(useCallback(() => getStoryById(id), [id]));
  if (value) return <Stories stories={[value]} first={0} close={close} />;
  if (!failure) return <DefaultLoading />;
  return (
    <FailedPage failure={failure} buttonSecondaryTitle={S.label_btn_back} buttonSecondaryAction={close} />
  );
}

function Stories({ stories, first, close }: { stories: ItemStory[]; first: number; close: () => void }) {
  const [from, setFrom] = useState(first);
  const [isPaused, setPaused] = useState(() => matchMedia('(prefers-reduced-motion: reduce)').matches);
  // A story without pictures is passed over.
  const shown = stories.flatMap(({ items }, index) => (items?.length ? [index] : []));
  const [current = -1, next] = shown.filter((index) => index >= from);
  const previous = shown.findLast((index) => index < current);
  const story = stories[current];
  useEffect(() => {
    if (!story) close();
  }, [story, close]);

  if (!story) return null;
  return (
    <CommonScaffold backgroundColor="#000">
      <StoryView
        key={current}
        story={story}
        isPaused={isPaused}
        onPaused={setPaused}
        onComplete={() => (next === undefined ? close() : setFrom(next))}
        onSwipe={(forward) => setFrom((forward ? next : previous) ?? current)}
        onClose={close}
      />
    </CommonScaffold>
  );
}
