import { S } from '@/l10n/texts';
import { BasicText } from '../text/text';
import styles from './divider.module.css';

/** `height` is the room that the line takes: pixels, or any CSS length. */
export const BasicDivider = ({ height = 16 }: { height?: number | string }) => (
  <span className={styles.line} style={{ blockSize: height }} />
);

export function BasicOrDivider() {
  return (
    <span className={styles.or}>
      <BasicDivider />
      <BasicText textType="labelMedium" text={S.label_or} maxLines={1} />
      <BasicDivider />
    </span>
  );
}
