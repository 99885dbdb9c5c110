import { settings } from '@/core/settings';
import { Spoken } from '@/design/text/spoken';
import { S } from '@/l10n/texts';
import styles from './code-dots.module.css';

type Props = {
  length: number;
  isChecking: boolean;
  /** They shake each time that it grows. */
  refusals: number;
};

/** How much of the code has been typed. */
export function CodeDots({ length, isChecking, refusals }: Props) {
  const classes = [styles.dots, refusals > 0 && styles.refused, isChecking && styles.checking];
  return (
    <div role="status">
      <Spoken>{S.label_digits_entered(length, settings.secretCodeLength)}</Spoken>
      <div key={refusals} className={classes.filter(Boolean).join(' ')} dir="ltr">
        {Array.from({ length: settings.secretCodeLength }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the dots are their places
          <span key={place} className={place < length ? styles.full : undefined} />
        ))}
      </div>
    </div>
  );
}
