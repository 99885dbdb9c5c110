import { S } from '@/l10n/texts';
import { BasicText } from '../text/text';
import styles from './divider.module.css';

type Props = {
  color?: string;
  /** Lengths are pixels, or any CSS length. */
  thickness?: number | string;
  isVertical?: boolean;
  /** The room that a vertical line takes. */
  width?: number | string;
  /** The room that a horizontal line takes. */
  height?: number | string;
};

const length = (value: number | string) => (typeof value === 'number' ? `${value}px` : value);

export function BasicDivider({
  color = 'var(--outline-variant)',
  thickness = 'var(--divider-thickness)',
  isVertical = false,
  width = 16,
  height = 16,
}: Props) {
  const line = `linear-gradient(${color}, ${color}) center no-repeat`;
  return isVertical ? (
    <span
      className={styles.vertical}
      style={{ inlineSize: width, background: line, backgroundSize: `${length(thickness)} 100%` }}
    />
  ) : (
    <span
      className={styles.horizontal}
      style={{ blockSize: height, background: line, backgroundSize: `100% ${length(thickness)}` }}
    />
  );
}

export function BasicOrDivider() {
  return (
    <span className={styles.or}>
      <BasicDivider />
      <BasicText textType="labelMedium" text={S.label_or} maxLines={1} />
      <BasicDivider />
    </span>
  );
}
