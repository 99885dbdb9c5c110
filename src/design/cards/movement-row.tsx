import type { ReactNode } from 'react';
import { Tappable } from '../buttons/tappable';
import { RowPicture } from '../text/content-text';
import { BasicRichText, BasicText } from '../text/text';
import styles from './movement-row.module.css';

type Props = {
  /** The name of a drawn picture. */
  icon?: string;
  /** With whom, or for what. */
  name?: string;
  /** What kind of movement it is, in small under the name. */
  kind?: string;
  /** With its sign. */
  amount?: string;
  currency?: string;
  /** Without it, money that came in is green. */
  color?: string;
  currencyColor?: string;
  /** When it was, in small under the amount. */
  note?: ReactNode;
  /** Stands at the end: where a tap leads, a status. */
  trailing?: ReactNode;
  onTap?: () => void;
};

/** One movement of money, or of what else an account counts, the same in every list. */
export function MovementRow({
  icon,
  name,
  kind,
  amount,
  currency,
  note,
  trailing,
  onTap,
  ...colours
}: Props) {
  const { color = amount?.startsWith('+') ? 'var(--success)' : undefined, currencyColor } = colours;
  return (
    <Tappable className={styles.row} onTap={onTap}>
      <RowPicture icon={icon} />
      <span className={styles.texts}>
        <span className={styles.what}>
          <BasicText textType="titleSmall" text={name || kind} />
          {name && <BasicText textType="labelMedium" text={kind} />}
        </span>
        <span className={styles.amount}>
          <BasicRichText
            textType="titleSmall"
            text={amount}
            color={color}
            secondTextType="labelMedium"
            secondText={currency}
            secondColor={currencyColor ?? 'var(--on-surface-variant)'}
          />
          {note && typeof note === 'string' ? (
            <span className={styles.note}>
              <BasicText textType="labelMedium" text={note} maxLines={3} />
            </span>
          ) : (
            note
          )}
        </span>
      </span>
      {trailing}
    </Tappable>
  );
}

/** Movements on a card of their own. */
export const MovementList = ({ children }: { children: ReactNode }) => (
  <div className={styles.list}>{children}</div>
);
