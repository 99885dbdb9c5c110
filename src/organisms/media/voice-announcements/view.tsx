import { useEffect, useReducer } from 'react';
import * as z from 'zod/mini';
import { getHiddenItemsList, hideItem } from '@/api/hidden-items';
import { post } from '@/api/post';
import { track } from '@/core/analytics';
import { isBlank, plainText } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { VocalCard } from '@/design/cards/vocal-card';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { firstBlockOf } from '@/engine/fetch-block';
import type { OrganismProps } from '@/engine/organisms';
import { useBlockData } from '@/engine/use-block-data';
import type { ItemDataCardCover } from '@/entities/cards';
import { jsonMap } from '@/entities/codecs';
import { router } from '@/navigation/router/router';
import { Signal } from '@/navigation/signals';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgCardContentVoiceCarouselLoader } from './skeleton';
import styles from './view.module.css';
import { VoicePlayers } from './voice-players';

const Entity = z.pick(OrgCardCover, { organismName: true, sectionTitle: true, items: true, request: true });

const DAY = 86_400_000;

/** Spoken announcements. One that is closed stays away for a day. */
export function OrgCardContentVocalCarousel({ json, screenName }: OrganismProps) {
  const { entity, isAsking } = useBlockData(Entity, json, {
    on: screenName === Signal.wallet ? Signal.walletChanged : undefined,
    request: ({ request }) => ({ path: request?.path, body: request?.requestParams }),
    // This answer holds its block at the top, not under "organisms".
    send: async ({ path = '', body }) => (await post(jsonMap, path, body)).andThen(firstBlockOf),
    take: (newer) => {
      const block = Entity.safeParse(newer).data;
      return block && { sectionTitle: block.sectionTitle, items: block.items };
    },
  });
  const [, showAgain] = useReducer((times: number) => times + 1, 0);
  const players = useOwnCubit(() => new VoicePlayers());
  useEffect(() => router.addListener('state', () => players.pause()), [players]);

  if (isAsking) return <OrgCardContentVoiceCarouselLoader />;
  const { organismName: itemName = '', sectionTitle, items = [] } = entity ?? {};
  const hidden = getHiddenItemsList(itemName).map(({ itemId }) => itemId);
  const shown = items
    .map((item, index) => ({ item, key: isBlank(item.id) ? `#${index}` : item.id }))
    .filter(({ key }) => !hidden.includes(key));
  if (!shown.length) return null;

  const hide = async (itemId: string) => {
    if (await hideItem({ itemId, itemName, hideUntil: new Date(Date.now() + DAY) })) showAgain();
  };
  return (
    <OrganismSection sectionTitle={sectionTitle} wide>
      <div className={styles.cards}>
        <SnapCarousel label={plainText(sectionTitle)}>
          {shown.map(({ item, key }) => (
            <Announcement key={key} item={item} players={players} onClose={() => hide(key)} />
          ))}
        </SnapCarousel>
      </div>
    </OrganismSection>
  );
}

type Props = { item: ItemDataCardCover; players: VoicePlayers; onClose: () => void };

function Announcement({ item: { id = '', title, subTitle, thumbnail, audio }, players, onClose }: Props) {
  const { isActive, isLoading, progress } = useCubit(players, (state) => ({
    isActive: state.active === id,
    isLoading: state.active === id && state.isLoading,
    progress: state.progress[id],
  }));
  // Without its card, nothing could silence it.
  useEffect(() => () => players.release(id), [players, id]);

  const tell = (event: string) =>
    track(event, {
      organism_type: 'org_card_content_voice_carousel',
      organism_title: 'org_sticked_buttons',
      Voice_annonce_name: plainText(title),
      Voice_annonce_id: id,
    });
  const playOrPause = () => {
    const starts = players.state.active !== id;
    tell(starts ? 'Voice Annoncement Play' : 'Voice Annoncement Pause');
    if (starts) void players.play(id, plainText(audio?.value));
    else players.pause();
  };
  const close = () => {
    onClose();
    players.release(id);
    tell('Voice Annoncement Exit Clicked');
  };
  return (
    <div className={styles.card}>
      <VocalCard
        title={title}
        subtitle={subTitle}
        imageUrl={thumbnail?.value}
        isLoading={isLoading}
        isPlaying={isActive}
        {...progress}
        onSeek={(position) => players.seek(id, position)}
        onPlay={isBlank(id) || isBlank(audio?.value) ? undefined : playOrPause}
        onClose={close}
      />
    </div>
  );
}
