import { isBlank } from '@/core/text';
import { Icon } from '../pictures/icon';
import { readable } from '../text/readable';
import styles from './button.module.css';

export type ButtonType = 'outlined' | 'filled' | 'text' | 'tonal';
export type ButtonColor = 'primary' | 'secondary';
type IconModel = { iconPosition: 'left' | 'right'; icon: string | null | undefined };

type Props = {
  label: string;
  /** What it does, where its icon says that and `label` doesn't. */
  spokenLabel?: string;
  /** Without it the button is disabled. */
  onPressed?: () => void;
  buttonType?: ButtonType;
  buttonColor?: ButtonColor;
  iconModel?: IconModel;
  className?: string;
  /** "submit" for the button that sends a form. */
  type?: 'button' | 'submit';
};

export function BasicButton({
  label,
  spokenLabel,
  onPressed,
  buttonType = 'filled',
  buttonColor = 'primary',
  iconModel,
  className = '',
  type = 'button',
}: Props) {
  const icon = iconModel && !isBlank(iconModel.icon) && (
    <Icon name={iconModel.icon} size={18} color="currentColor" />
  );
  return (
    <button
      type={type}
      className={`${styles.button} ${styles[buttonType]} ${styles[buttonColor]} ${className}`}
      aria-label={spokenLabel}
      disabled={!onPressed}
      onClick={onPressed}
    >
      {iconModel?.iconPosition === 'left' && icon}
      <span className={styles.label}>{readable(label)}</span>
      {iconModel?.iconPosition === 'right' && icon}
    </button>
  );
}
