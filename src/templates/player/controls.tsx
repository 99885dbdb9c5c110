import { type ReactNode, type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { log } from '@/core/log';
import { useNow } from '@/core/use-now';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { getDurationAsString, type Medium, play, type VideoState } from '../video/playback';
import { FullscreenButton, Seeker } from '../video/video-controls';
import styles from './player.module.css';
import { playerTexts } from './texts';

const CONTROLS_STAY = 4000;
const VOLUME_STAYS = 3000;
const REWIND = 15;
const FORWARD = 30;

type Props = {
  frame: RefObject<HTMLElement | null>;
  video: HTMLVideoElement;
  playback: VideoState;
  remote?: { medium: Medium };
  title?: string;
  isLive?: boolean;
  children?: ReactNode;
  onClose?: () => void;
};

/** Shown for so long after it was last asked for; without a delay it stays. */
function useShownFor(delay: number | undefined, atFirst: boolean) {
  const [asked, setAsked] = useState<object | undefined>(atFirst ? {} : undefined);
  useEffect(() => {
    if (!asked || !delay) return;
    const timer = setTimeout(() => setAsked(undefined), delay);
    return () => clearTimeout(timer);
  }, [asked, delay]);
  return { isShown: Boolean(asked) || !delay, show: () => setAsked({}), hide: () => setAsked(undefined) };
}

const Button = (props: { icon: string; label: string; onPressed: () => void }) => (
  <BasicIconButton {...props} color="#fff" />
);

export function Controls({ frame, video, playback, remote, title, isLive, children, onClose }: Props) {
  const { isReady, isPlaying, position, duration } = playback;
  const { isShown, show, hide } = useShownFor(isPlaying && !remote ? CONTROLS_STAY : undefined, true);
  const medium = remote?.medium ?? video;
  const texts = playerTexts();
  const skip = (seconds: number) => {
    medium.currentTime = Math.min(Math.max(0, medium.currentTime + seconds), duration);
  };
  const float = () =>
    (document.pictureInPictureElement
      ? document.exitPictureInPicture()
      : video.requestPictureInPicture()
    ).catch((error) => log.debug('picture-in-picture', error));

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only shows and hides the controls inside
    // biome-ignore lint/a11y/useKeyWithClickEvents: with a keyboard, the focus shows them
    <div
      className={`${styles.controls} ${isShown ? '' : styles.hidden}`}
      onClick={({ target }) => (isShown && !(target as Element).closest('button, input') ? hide() : show())}
      onFocus={show}
      onInput={show}
    >
      <div className={styles.top}>
        {onClose && (
          <Button icon="atom_primaryicon_close_outlined-1.svg" label={texts.close} onPressed={onClose} />
        )}
        <BasicText textType="titleSmall" text={title} maxLines={1} color="#fff" className={styles.title} />
        {children}
        {isReady && !remote && <Volume video={video} />}
        {isReady && !remote && document.pictureInPictureEnabled && (
          <Button icon="/assets/svg/icon_pip.svg" label={texts.pictureInPicture} onPressed={float} />
        )}
      </div>
      {isReady && (
        <>
          <div className={styles.middle} dir="ltr">
            {!isLive && (
              <Button
                icon="/assets/svg/icon_rewind.svg"
                label={texts.rewind(REWIND)}
                onPressed={() => skip(-REWIND)}
              />
            )}
            <Button
              icon={isPlaying ? 'atom_primaryicon_pause_outlined.svg' : 'atom_primaryicon_play_filled.svg'}
              label={isPlaying ? S.label_pause : S.label_play_media}
              onPressed={() => (isPlaying ? medium.pause() : play(medium))}
            />
            {!isLive && (
              <Button
                icon="/assets/svg/icon_forward.svg"
                label={texts.forward(FORWARD)}
                onPressed={() => skip(FORWARD)}
              />
            )}
          </div>
          <div className={styles.bottom} dir="ltr">
            {isLive ? (
              <LiveBadge video={remote ? undefined : video} />
            ) : (
              <>
                <span>{getDurationAsString(position)}</span>
                <Seeker video={medium} {...playback} />
                <span>{getDurationAsString(duration)}</span>
              </>
            )}
            <FullscreenButton player={frame} />
          </div>
        </>
      )}
    </div>
  );
}

/** In seconds. So far behind the broadcast, it isn't live any more. */
const LATE = 10;

/** After a pause or a gap in the network the picture is late: then it leads back. Without a video it just says "live". */
function LiveBadge({ video }: { video?: HTMLVideoElement }) {
  const now = useNow(1000).getTime() / 1000;
  /** How far the clock was ahead of the stream when that was live. */
  const [ahead, setAhead] = useState<number>();
  const measure = () => video && setAhead(Date.now() / 1000 - video.currentTime);
  const begin = useEffectEvent(measure);
  useEffect(() => {
    if (!video) return;
    if (video.readyState >= video.HAVE_FUTURE_DATA) begin();
    else video.addEventListener('canplay', begin, { once: true });
    return () => video.removeEventListener('canplay', begin);
  }, [video]);
  const late = video && ahead !== undefined ? now - video.currentTime - ahead : 0;
  if (!video || late < LATE) return <span className={styles.live}>{playerTexts().live}</span>;
  const goLive = () => {
    video.addEventListener('seeked', measure, { once: true });
    video.currentTime += late;
    void play(video);
  };
  return (
    <button type="button" className={`${styles.live} ${styles.late}`} onClick={goLive}>
      {playerTexts().goLive}
    </button>
  );
}

function Volume({ video }: { video: HTMLVideoElement }) {
  const { isShown, show } = useShownFor(VOLUME_STAYS, false);
  const [volume, setVolume] = useState(video.volume);
  const change = (to: number) => {
    video.volume = to;
    // An iPhone's loudness has its own buttons only, but a film can be silenced.
    video.muted = to === 0;
    setVolume(to);
    show();
  };
  return (
    <>
      {isShown && (
        <input
          type="range"
          className={styles.volume}
          aria-label={playerTexts().volume}
          max={1}
          step={0.1}
          value={volume}
          onChange={({ currentTarget }) => change(currentTarget.valueAsNumber)}
        />
      )}
      <Button
        icon={volume ? '/assets/svg/icon_volume.svg' : '/assets/svg/icon_volume_off.svg'}
        label={playerTexts().sound}
        onPressed={() => (isShown ? change(volume ? 0 : 1) : show())}
      />
    </>
  );
}
