import { S } from '@/l10n/texts';
import { useFrame } from '../page/frame-context';
import { Glyph } from '../pictures/glyph';
import { Icon } from '../pictures/icon';
import styles from './auto-leading-button.module.css';

type Props = {
  /** Show the way back when there is one; otherwise the logo stands here. */
  allowBack?: boolean;
  color?: string;
  /** For pages drawn over a picture. */
  circleStyle?: boolean;
  /** Makes the logo a button. */
  onLeadingPressed?: () => void;
};

export function AutoLeadingButton({ allowBack = true, color, circleStyle, onLeadingPressed }: Props) {
  const { canPop, onBack } = useFrame();

  if (allowBack && canPop) {
    return (
      <button
        type="button"
        className={circleStyle ? styles.circle : styles.button}
        style={{ color }}
        aria-label={S.label_btn_back}
        onClick={onBack}
      >
        <Glyph shape="back" className={styles.arrow} />
      </button>
    );
  }
  if (!onLeadingPressed) return <Icon name="atom_tavik.svg" alt="Tavik" className={styles.logo} />;
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={S.label_back_to_home}
      onClick={onLeadingPressed}
    >
      <Icon name="atom_tavik.svg" />
    </button>
  );
}
