import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { useIsHidden } from '@/navigation/router/page-stack';
import { keepScreenOn } from '@/platform/wake-lock';
import { type Medium, NOT_LOADED, videoStateOf } from '../video/playback';
import { Controls } from './controls';
import styles from './player.module.css';
import { openStream, type Stream } from './stream';
import { playerTexts } from './texts';

/** How things stand when the player tells of something. Times are in seconds, the volume is from 0 to 1. */
export type PlayerReport = {
  position: number;
  duration: number;
  volume: number;
  window: 'inline' | 'fullscreen' | 'pip';
};

/** "started" comes after each pause too; "sought" when it doesn't simply play on. */
export type PlayerEvent = 'started' | 'paused' | 'moved' | 'sought' | 'screenChanged' | 'ended';

/** Another screen that plays in the phone's place. */
type Remote = { name: string; medium: Medium; position: number; isPlaying: boolean };

type Props = {
  /** Read once: for another stream, give the player another `key`. */
  stream: Stream;
  title?: string;
  /** With another one, the film moves there. */
  startSeconds?: number;
  /** A broadcast has neither times nor ways to seek. */
  isLive?: boolean;
  /** While there is one, the controls are its own; afterwards the phone goes on from where it stood. */
  remote?: Remote;
  /** Stands beside the title, in full screen too. */
  children?: ReactNode;
  onEvent?: (event: PlayerEvent, report: PlayerReport) => void;
  /** It can't go on: take it away, and tell the customer, in the explanation's words if there is one. */
  onFailed: (reason: string, explanation?: string) => void;
  /** With it, the player has a cross. */
  onClose?: () => void;
};

const WINDOW_EVENTS = ['fullscreenchange', 'enterpictureinpicture', 'leavepictureinpicture'];

function reportOf(video: HTMLVideoElement): PlayerReport {
  const { position, duration } = videoStateOf(video);
  const window = document.pictureInPictureElement
    ? 'pip'
    : document.fullscreenElement
      ? 'fullscreen'
      : 'inline';
  return { position, duration, volume: video.muted ? 0 : video.volume, window };
}

/** Plays a stream, protected or not, from when it is drawn until it is taken away. It fills its parent. */
export function Player(props: Props) {
  const { stream, startSeconds, remote, onEvent, onFailed } = props;
  const frame = useRef<HTMLDivElement>(null);
  const [video, setVideo] = useState<HTMLVideoElement | null>(null);
  const [playback, setPlayback] = useState(NOT_LOADED);

  const follow = () => video && setPlayback(videoStateOf(video));
  const tell = (event: PlayerEvent) => {
    follow();
    if (video?.readyState && !remote) onEvent?.(event, reportOf(video));
  };
  const tellScreen = useEffectEvent(() => tell('screenChanged'));
  const fail = useEffectEvent(onFailed);
  const open = useEffectEvent((video: HTMLVideoElement, signal: AbortSignal) =>
    openStream(video, stream, { startSeconds, signal, onFailed: fail }),
  );

  useEffect(() => {
    if (!video) return;
    const end = new AbortController();
    const { signal } = end;
    void open(video, signal);
    for (const name of WINDOW_EVENTS) frame.current?.addEventListener(name, tellScreen, { signal });
    return () => {
      end.abort();
      if (document.pictureInPictureElement === video) void document.exitPictureInPicture();
    };
  }, [video]);

  useEffect(() => (playback.isPlaying ? keepScreenOn() : undefined), [playback.isPlaying]);

  // Under another page or app it waits, unless it floats above them.
  const isHidden = useIsHidden();
  const isSeen = () => !(isHidden || document.hidden) || document.pictureInPictureElement === video;
  useEffect(() => {
    const pauseUnseen = () => isSeen() || video?.pause();
    pauseUnseen();
    document.addEventListener('visibilitychange', pauseUnseen);
    return () => document.removeEventListener('visibilitychange', pauseUnseen);
  });

  const takeOver = useEffectEvent((from: Medium) => {
    if (video) video.currentTime = props.isLive ? Number.MAX_SAFE_INTEGER : from.currentTime;
  });
  const other = remote?.medium;
  useEffect(() => {
    if (!other) return;
    video?.pause();
    return () => takeOver(other);
  }, [other, video]);

  const { isReady, isBuffering } = playback;
  const start = useRef(startSeconds);
  useEffect(() => {
    if (!video || !isReady || startSeconds === start.current) return;
    start.current = startSeconds;
    video.currentTime = startSeconds ?? 0;
  }, [video, isReady, startSeconds]);

  return (
    <div ref={frame} className={styles.player}>
      {/* biome-ignore lint/a11y/useMediaCaption: the streams come without any */}
      <video
        ref={setVideo}
        playsInline
        autoPlay={!remote}
        disableRemotePlayback
        onLoadedMetadata={follow}
        onDurationChange={follow}
        onWaiting={follow}
        onPlaying={follow}
        onSeeking={() => tell('sought')}
        onTimeUpdate={() => tell('moved')}
        onPlay={() => tell('started')}
        onPause={() => video?.ended || tell('paused')}
        onEnded={() => tell('ended')}
      />
      {remote && <p className={styles.remote}>{playerTexts().playsOn(remote.name)}</p>}
      {(!isReady || isBuffering) && (
        <div className={styles.loading}>
          <DefaultLoading color="transparent" />
        </div>
      )}
      {video && (
        <Controls
          {...props}
          frame={frame}
          video={video}
          playback={
            remote ? { ...playback, position: remote.position, isPlaying: remote.isPlaying } : playback
          }
        />
      )}
    </div>
  );
}
