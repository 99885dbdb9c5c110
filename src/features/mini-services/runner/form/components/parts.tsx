import type { ReactNode } from 'react';
import { Icon } from '@/design/pictures/icon';
import { NetworkPicture } from '@/design/pictures/network-picture';
import styles from './parts.module.css';

/** The room that most components keep around them. */
export const Padded = ({ children, className = '' }: { children: ReactNode; className?: string }) => (
  <div className={`${styles.padded} ${className}`}>{children}</div>
);

export const FieldError = ({ error }: { error?: string }) =>
  error && (
    <p role="alert" className={styles.error}>
      {error}
    </p>
  );

export const ImagePlaceholder = () => (
  <span className={styles.placeholder}>
    <Icon name="atom_primaryicon_missingpicture_outlined.svg" size={32} />
  </span>
);

/** The small picture of a row. */
export const RowPicture = ({ url, isSquare }: { url: string; isSquare?: boolean }) => (
  <span className={styles.picture} data-square={isSquare || undefined}>
    <NetworkPicture url={url} placeholder={<ImagePlaceholder />} />
  </span>
);
