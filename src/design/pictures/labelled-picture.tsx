import type { ReactNode } from 'react';
import { Tappable } from '../buttons/tappable';
import { isNullOrBlank } from '../foundation/blank';
import { BasicText } from '../text/text';
import styles from './labelled-picture.module.css';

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
