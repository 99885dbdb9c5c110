import type { ReactNode } from 'react';
import { isNullOrBlank } from './blank';
import styles from './labelled-picture.module.css';
import { Tappable } from './tappable';
import { BasicText } from './text';

type Props = { children: ReactNode; label?: string; onTap?: () => void };

/** A picture with its name under it, to stand beside others. */
export const LabelledPicture = ({ children, label, onTap }: Props) => (
  <Tappable className={styles.cell} onTap={onTap}>
    {children}
    {!isNullOrBlank(label) && (
      <BasicText
        textType="labelSmall"
        text={label}
        textAlign="center"
        maxLines={2}
        className={styles.label}
      />
    )}
  </Tappable>
);
