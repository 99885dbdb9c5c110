import { plainText } from '@/core/text';
import { Icon } from '../pictures/icon';
import styles from './icon-button.module.css';

export type IconButtonType = 'basic' | 'filled' | 'outlined' | 'tonal' | 'withText' | 'actions';

type Props = {
  icon: string;
  /** What the button does, for those who don't see its picture. */
  label: string;
  /** Without it the button is disabled. */
  onPressed?: () => void;
  iconButtonType?: IconButtonType;
  color?: string;
};

export function BasicIconButton({ icon, label, onPressed, iconButtonType = 'basic', color }: Props) {
  const takesColor =
    iconButtonType === 'basic' || iconButtonType === 'outlined' || iconButtonType === 'actions';
  return (
    <button
      type="button"
      className={`${styles.button} ${styles[iconButtonType]}`}
      style={{ color: takesColor && onPressed ? color : undefined }}
      aria-label={plainText(label)}
      disabled={!onPressed}
      onClick={onPressed}
    >
      <Icon name={icon} color="currentColor" />
    </button>
  );
}
