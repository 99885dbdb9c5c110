import { type SyntheticEvent, useEffect, useRef, useState } from 'react';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { S } from '@/l10n/texts';
import { whileSeen } from '@/platform/while-seen';
import { enterFullscreen, getDurationAsString, NOT_LOADED, play, videoStateOf } from './playback';
import { FullscreenButton, Seeker } from './video-controls';
import styles from './video-player.module.css';

const CONTROLS_STAY = 3000;

export type PlayerProps = {
  urlVideo: string;
  /** The address of a picture behind the film, or in place of one where there is only sound. */
  background?: string;
  autoPlay?: boolean;
  /** A broadcast: it goes full screen when it starts, and has neither times nor a progress bar. */
  isLive?: boolean;
};

/** Fills its parent. `onUnavailable` tells that the film couldn't be opened at all. */
export function CustomVideoPlayer(props: PlayerProps & { onUnavailable: () => void }) {
  const { urlVideo, background, autoPlay = false, isLive = false, onUnavailable } = props;
  const player = useRef<HTMLDivElement>(null);
  const video = useRef<HTMLVideoElement>(null);
  const [playback, setPlayback] = useState(NOT_LOADED);
  const { isReady, isPlaying, isBuffering, position, duration } = playback;
  /** When the controls were last asked for; 0 once they are hidden. */
  const [shownAt, setShownAt] = useState(Date.now);
  const showControls = () => setShownAt(Date.now());

  useEffect(() => {
    const element = video.current;
    if (!element) return;
    element.src = urlVideo;
    let goesOn = autoPlay;
    const stopWatching = whileSeen(element, () => {
      if (goesOn) void play(element);
      return () => {
        goesOn = !element.paused;
        element.pause();
      };
    });
    return () => {
      stopWatching();
      // Or it would go on downloading.
      element.removeAttribute('src');
      element.load();
    };
  }, [urlVideo, autoPlay]);

  useEffect(() => {
    if (!isPlaying || !shownAt) return;
    const timer = setTimeout(() => setShownAt(0), CONTROLS_STAY);
    return () => clearTimeout(timer);
  }, [isPlaying, shownAt]);

  const follow = ({ currentTarget }: SyntheticEvent<HTMLVideoElement>) =>
    setPlayback(videoStateOf(currentTarget));
  const togglePlay = () => {
    const element = video.current;
    if (isPlaying) return element?.pause();
    if (element?.error) {
      element.load();
      element.currentTime = position;
    }
    void play(element);
  };

  return (
    <div ref={player} className={styles.player} dir="ltr">
      {background && <NetworkPicture url={background} />}
      {/* biome-ignore lint/a11y/useMediaCaption: the server's films come without any */}
      <video
        ref={video}
        playsInline
        preload="auto"
        onClick={() => (shownAt ? setShownAt(0) : showControls())}
        onLoadedMetadata={follow}
        onDurationChange={follow}
        onTimeUpdate={follow}
        onProgress={follow}
        onSeeking={follow}
        onWaiting={follow}
        onPlaying={follow}
        onPause={follow}
        onEnded={showControls}
        onPlay={(event) => {
          follow(event);
          if (isLive && !position) void enterFullscreen(player.current);
        }}
        onError={(event) => {
          if (!isReady) return onUnavailable();
          follow(event);
          showControls();
          messenger.showErrorSnackbar();
        }}
      />
      {(!isReady || isBuffering) && (
        <div className={styles.loading}>
          <DefaultLoading color="transparent" />
        </div>
      )}
      {isReady && (
        // biome-ignore lint/a11y/noStaticElementInteractions: only keeps the controls inside in sight
        <div
          className={`${styles.bar} ${isLive ? styles.live : ''} ${shownAt ? '' : styles.hidden}`}
          onFocus={showControls}
        >
          <BasicIconButton
            icon={isPlaying ? 'atom_primaryicon_pause_outlined.svg' : 'atom_primaryicon_play_filled.svg'}
            label={isPlaying ? S.label_pause : S.label_play_media}
            color="#fff"
            onPressed={togglePlay}
          />
          {!isLive && (
            <>
              <span>{getDurationAsString(position)}</span>
              <Seeker video={video.current} {...playback} />
              <span>-{getDurationAsString(duration - position)}</span>
            </>
          )}
          <FullscreenButton player={player} />
        </div>
      )}
    </div>
  );
}
