import { Icon } from '../pictures/icon';
import styles from './play-button.module.css';

const icons = {
  Play: 'atom_primaryicon_play_filled.svg',
  Right: 'atom_primaryicon_right_outlined-1.svg',
  Video: 'atom_primaryicon_play_filled.svg',
  Volume: 'atom_primaryicon_sound_on_filled.svg',
  Pause: 'atom_primaryicon_pause_outlined.svg',
};

type Props = {
  playType: keyof typeof icons;
  /** What a tap does, for those who don't see the picture. */
  label: string;
  onTap: () => void;
  /** Of the icon, in design pixels. */
  size: number;
};

/** Plays, silences or stops a piece of media. */
export function PlayButton({ playType, label, onTap, size }: Props) {
  const dark = playType === 'Volume' || playType === 'Pause';
  return (
    <button
      type="button"
      className={`${styles.button} ${dark ? styles.dark : ''}`}
      aria-label={label}
      onClick={onTap}
    >
      <Icon name={icons[playType]} size={size} color="currentColor" />
    </button>
  );
}
