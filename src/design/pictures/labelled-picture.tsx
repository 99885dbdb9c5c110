import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { Tappable } from '../buttons/tappable';
import { BasicText } from '../text/text';
import styles from './labelled-picture.module.css';

type Props = {
  children: ReactNode;
  label?: string;
  /** Holds a phone number on one line. */
  isWide?: boolean;
  onTap?: () => void;
};

/** A picture with its name under it, to stand beside others. */
export const LabelledPicture = ({ children, label, isWide, onTap }: Props) => (
  <Tappable className={`${styles.cell} ${isWide ? styles.wide : ''}`} onTap={onTap}>
    {children}
    {!isBlank(label) && (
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
