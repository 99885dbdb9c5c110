import {
  type CSSProperties,
  type SyntheticEvent,
  useEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { S } from '@/l10n/texts';
import { whileSeen } from '@/platform/while-seen';
import {
  enterFullscreen,
  getDurationAsString,
  NOT_LOADED,
  type Playback,
  play,
  playbackOf,
} from './playback';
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

function onFullscreenChange(listener: () => void) {
  document.addEventListener('fullscreenchange', listener);
  return () => document.removeEventListener('fullscreenchange', listener);
}

/** Fills its parent. `onUnavailable` tells that the film couldn't be opened at all. */
export function CustomVideoPlayer(props: PlayerProps & { onUnavailable: () => void }) {
  const { urlVideo, background, autoPlay = false, isLive = false, onUnavailable } = props;
  const player = useRef<HTMLDivElement>(null);
  const video = useRef<HTMLVideoElement>(null);
  const [playback, setPlayback] = useState(NOT_LOADED);
  const { isReady, isPlaying, isBuffering, position, duration } = playback;
  const isFullscreen = useSyncExternalStore(onFullscreenChange, () => Boolean(document.fullscreenElement));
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
    setPlayback(playbackOf(currentTarget));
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
          {document.fullscreenEnabled && (
            <BasicIconButton
              icon={isFullscreen ? 'atom_primaryicon_fullscreen_exit.svg' : 'atom_primaryicon_fullscreen.svg'}
              label={isFullscreen ? S.label_exit_full_screen : S.label_full_screen}
              color="#fff"
              onPressed={() => (isFullscreen ? document.exitFullscreen() : enterFullscreen(player.current))}
            />
          )}
        </div>
      )}
    </div>
  );
}

/** The film waits while a finger holds the bar. */
function Seeker({ video, position, duration, buffered }: Playback & { video: HTMLVideoElement | null }) {
  const wasPlaying = useRef(false);
  // The film tells of its new position only a moment later: until then the bar would jump back.
  const [held, setHeld] = useState<number>();
  const shown = video?.seeking ? (held ?? position) : position;
  const share = (seconds: number) => `${duration && (100 * seconds) / duration}%`;
  const release = () => {
    if (wasPlaying.current && !video?.ended) void play(video);
    wasPlaying.current = false;
  };
  return (
    <input
      type="range"
      className={styles.seeker}
      style={{ '--played': share(shown), '--buffered': share(buffered) } as CSSProperties}
      aria-label={S.label_media_position}
      aria-valuetext={getDurationAsString(shown)}
      max={duration}
      step="any"
      value={shown}
      onChange={({ currentTarget: { valueAsNumber } }) => {
        if (video) video.currentTime = valueAsNumber;
        setHeld(valueAsNumber);
      }}
      onPointerDown={() => {
        wasPlaying.current = video?.paused === false;
        video?.pause();
      }}
      onPointerUp={release}
      onPointerCancel={release}
    />
  );
}
