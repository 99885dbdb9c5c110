import { type PointerEvent, useEffect, useRef, useState } from 'react';
import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { Icon } from '@/design/pictures/icon';
import { Spoken } from '@/design/text/spoken';
import type { ItemStory } from '@/entities/stories';
import { S } from '@/l10n/texts';
import { canShare, shareText } from '@/platform/sharing';
import { whileSeen } from '@/platform/while-seen';
import styles from './story-view.module.css';

const DISPLAY_DURATION = 3000;
/** A longer press only pauses. */
const HOLD = 500;
/** In pixels. */
const SWIPE = 50;

type Props = {
  story: ItemStory;
  isPaused: boolean;
  onPaused: (isPaused: boolean) => void;
  /** Its last picture has run out. */
  onComplete: () => void;
  onSwipe: (forward: boolean) => void;
  onClose: () => void;
};

/** Plays the pictures of one story. A tap goes on, one at the edge goes back, a finger that stays pauses. */
export function StoryView({ story, isPaused, onPaused, onComplete, onSwipe, onClose }: Props) {
  const { items = [], url, title } = story;
  // `turn` tells a picture that starts again from the same one before.
  const [{ index, turn }, setPlace] = useState({ index: 0, turn: 0 });
  const [picture, setPicture] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [isHeld, setHeld] = useState(false);
  /** A hold lets the time of a failed picture run all the same. */
  const [heldTurn, setHeldTurn] = useState(-1);
  const [isSharing, setSharing] = useState(false);
  const press = useRef({ x: 0, time: 0, isTap: true });

  const show = (next: number) => {
    if (next === items.length) return onComplete();
    setPlace({ index: Math.max(0, next), turn: turn + 1 });
    setPicture('loading');
  };
  const onPointerUp = ({ clientX, timeStamp, currentTarget }: PointerEvent) => {
    const moved = clientX - press.current.x;
    const isSwipe = Math.abs(moved) > SWIPE;
    setHeld(false);
    press.current.isTap = !isSwipe && timeStamp - press.current.time < HOLD;
    if (!press.current.isTap && picture === 'failed') setHeldTurn(turn);
    if (isSwipe) onSwipe(moved < 0 === (getComputedStyle(currentTarget).direction === 'ltr'));
  };
  const zone = (label: string, step: number) => (
    <button
      type="button"
      aria-label={label}
      onClick={({ detail }) => {
        // Without a press: whoever goes by key or by ear takes their own time.
        if (!detail) onPaused(true);
        if (press.current.isTap || !detail) show(index + step);
      }}
    />
  );
  const share = async () => {
    setSharing(true);
    await shareText(plainText(url), 'Story');
    setSharing(false);
  };

  return (
    <div className={styles.story}>
      <img
        key={turn}
        src={plainText(items[index]?.value) || 'data:,'}
        alt={S.label_picture_of_story(plainText(title), index + 1, items.length)}
        className={picture === 'shown' ? styles.shown : undefined}
        onLoad={() => setPicture('shown')}
        onError={() => setPicture('failed')}
      />
      {picture === 'loading' && <DefaultLoading color="transparent" />}
      {picture === 'failed' && (
        <Icon
          name="atom_primaryicon_info_filled.svg"
          size={32}
          color="var(--primary)"
          alt={S.label_error_media}
        />
      )}
      <div className={styles.bar} style={{ gap: items.length > 15 ? 1 : items.length > 10 ? 2 : 4 }}>
        {[...items.keys()].map((place) => (
          <div key={place} className={styles.track}>
            {place < index && <div />}
            {place === index && (
              <Progress
                key={turn}
                runs={(picture === 'shown' || heldTurn === turn) && !isPaused && !isHeld && !isSharing}
                onEnd={() => show(index + 1)}
              />
            )}
          </div>
        ))}
      </div>
      <div
        className={styles.zones}
        onPointerDown={({ clientX, timeStamp }) => {
          press.current = { x: clientX, time: timeStamp, isTap: true };
          setHeld(true);
        }}
        onPointerUp={onPointerUp}
        onPointerLeave={() => setHeld(false)}
      >
        {zone(S.label_previous_picture, -1)}
        {zone(S.label_next_picture, 1)}
      </div>
      <div className={styles.controls}>
        <h1>
          <Spoken>{plainText(title)}</Spoken>
        </h1>
        <BasicIconButton
          icon={isPaused ? 'atom_primaryicon_play_filled.svg' : 'atom_primaryicon_pause_outlined.svg'}
          label={isPaused ? S.label_play_media : S.label_pause}
          color="#fff"
          onPressed={() => onPaused(!isPaused)}
        />
        <BasicIconButton
          icon="atom_primaryicon_close_outlined-1.svg"
          label={S.label_close}
          color="#fff"
          onPressed={onClose}
        />
      </div>
      {!isBlank(url) && canShare() && (
        <div className={styles.share}>
          <BasicIconButton
            icon="atom_primaryicon_share.svg"
            label={S.label_share_this}
            color="#fff"
            onPressed={share}
          />
        </div>
      )}
    </div>
  );
}

/** Fills its track, and is the picture's clock: it stands still while nobody can see it. */
function Progress({ runs, onEnd }: { runs: boolean; onEnd: () => void }) {
  const fill = useRef<HTMLDivElement>(null);
  const clock = useRef<Animation>(undefined);
  const end = useRef(onEnd);
  end.current = onEnd;
  useEffect(() => {
    const animation = fill.current?.animate({ scale: ['0 1', '1 1'] }, DISPLAY_DURATION);
    animation?.pause();
    animation?.addEventListener('finish', () => end.current());
    clock.current = animation;
    return () => animation?.cancel();
  }, []);
  useEffect(() => {
    const track = fill.current?.parentElement;
    if (!runs || !track) return;
    return whileSeen(track, () => {
      clock.current?.play();
      return () => clock.current?.pause();
    });
  }, [runs]);
  return <div ref={fill} />;
}
