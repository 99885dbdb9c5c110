import { type ReactNode, useEffect, useRef } from 'react';
import { S } from '@/l10n/texts';
import buttonStyles from '../buttons/button.module.css';
import { Glyph } from '../pictures/glyph';
import { Icon } from '../pictures/icon';
import { BasicText, type TextType } from '../text/text';
import { messenger, type SnackbarOptions } from './messenger';
import styles from './snackbar.module.css';

type ContentProps = {
  text: string;
  /** A picture's name, or the picture itself. */
  icon?: ReactNode;
  color?: string;
  textType?: TextType;
  maxLines?: number;
  /** Shows a cross that sends the message away before its time. */
  onClose?: () => void;
};

/** What a snackbar says, with its sign and its cross. */
function MolSnackBar({
  text,
  icon,
  color = '#fff',
  textType = 'labelMedium',
  maxLines = 6,
  onClose,
}: ContentProps) {
  return (
    <div className={styles.row} style={{ color }}>
      {icon && typeof icon === 'string' ? <Icon name={icon} color={color} /> : icon}
      <BasicText
        textType={textType}
        text={text}
        color={color}
        maxLines={maxLines}
        className={styles.message}
      />
      {onClose && (
        <button type="button" className={styles.close} aria-label={S.label_close} onClick={onClose}>
          <Glyph shape="close" />
        </button>
      )}
    </div>
  );
}

const looks = {
  plain: { color: 'var(--on-error)', background: 'var(--error)', icon: undefined },
  error: {
    color: 'var(--on-error)',
    background: 'var(--error)',
    icon: <Glyph shape="error" color="var(--error-container)" />,
  },
  success: { color: '#fff', background: '#028702', icon: <Glyph shape="success" color="#c6efb9" /> },
  note: { color: 'var(--surface)', background: 'var(--on-surface)', icon: undefined },
};

/** Floats over the foot of the page, on none of its buttons and keys. */
export function Snackbar({
  message = '',
  content,
  backgroundColor,
  sign,
  closable,
  onClose,
}: SnackbarOptions & { onClose: () => void }) {
  const { color, background, icon } = looks[sign ?? 'plain'];
  const strip = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const place = () => strip.current && keepClear(strip.current);
    place();
    // The page may still be loading, or on its way in.
    const changes = new MutationObserver(place);
    changes.observe(document.body, { childList: true, subtree: true });
    document.addEventListener('transitionend', place);
    const pass = ({ target }: Event) => {
      if (!strip.current?.contains(target as Node)) messenger.passSnackbar();
    };
    document.addEventListener('pointerdown', pass);
    return () => {
      changes.disconnect();
      document.removeEventListener('transitionend', place);
      document.removeEventListener('pointerdown', pass);
    };
  }, []);
  return (
    <div
      ref={strip}
      role="alert"
      className={styles.snackbar}
      onPointerDown={messenger.holdSnackbar}
      onFocus={messenger.holdSnackbar}
      onBlur={messenger.passSnackbar}
      style={{ background: backgroundColor ?? background }}
    >
      {content ?? (
        <MolSnackBar
          text={message}
          icon={icon}
          color={backgroundColor ? undefined : color}
          textType="labelLarge"
          onClose={closable ? onClose : undefined}
        />
      )}
    </div>
  );
}

const GAP = 8;

/** A page in a stack says at once that it is away; whether it is inert follows a frame later. */
const AWAY = '[data-away], [inert]:not([data-layer])';

/** Stands above what stays at the page's foot, and higher where it would lie on a button or a key. */
function keepClear(snackbar: HTMLElement) {
  const shown = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].filter((one) => !one.closest(AWAY));
  const lift = (height: number) => snackbar.style.setProperty('--lift', `${height}px`);
  const bar = Math.max(0, ...shown('[data-bottom-bar]').map((one) => one.offsetHeight));
  lift(bar);
  const { offsetTop, offsetHeight } = snackbar;
  const buttons = shown(`.${buttonStyles.button}, [data-keypad]`).map((one) => one.getBoundingClientRect());
  const top = buttons
    .sort((one, other) => other.bottom - one.bottom)
    .reduce(
      (top, button) =>
        button.top < top + offsetHeight && button.bottom > top ? button.top - GAP - offsetHeight : top,
      offsetTop,
    );
  if (top > 0) lift(bar + offsetTop - top);
}
