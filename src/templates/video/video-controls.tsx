import { type CSSProperties, type RefObject, useRef, useState, useSyncExternalStore } from 'react';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { S } from '@/l10n/texts';
import {
  enterFullscreen,
  getDurationAsString,
  hasFullscreen,
  type Medium,
  play,
  type VideoState,
} from './playback';
import styles from './video-player.module.css';

function onFullscreenChange(listener: () => void) {
  document.addEventListener('fullscreenchange', listener);
  return () => document.removeEventListener('fullscreenchange', listener);
}

export function FullscreenButton({ player }: { player: RefObject<HTMLElement | null> }) {
  const isFullscreen = useSyncExternalStore(onFullscreenChange, () => Boolean(document.fullscreenElement));
  if (!hasFullscreen()) return null;
  return (
    <BasicIconButton
      icon={isFullscreen ? 'atom_primaryicon_fullscreen_exit.svg' : 'atom_primaryicon_fullscreen.svg'}
      label={isFullscreen ? S.label_exit_full_screen : S.label_full_screen}
      color="#fff"
      onPressed={() => (isFullscreen ? document.exitFullscreen() : enterFullscreen(player.current))}
    />
  );
}

/** The film waits while a finger holds the bar. */
export function Seeker({ video, position, duration, buffered }: VideoState & { video: Medium | null }) {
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
