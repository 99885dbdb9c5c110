import type { ReactNode } from 'react';
import styles from './skeleton.module.css';

type Props = {
  /** CSS lengths; without a width it is as wide as its parent. */
  width?: string;
  height: string;
  radius?: string;
};

/** Stands where something is still loading, in the shape of what will come. */
export const Skeleton = ({ width, height, radius }: Props) => (
  <span
    aria-hidden="true"
    className={styles.skeleton}
    style={{ inlineSize: width, blockSize: height, borderRadius: radius }}
  />
);

type GroupProps = { loading: boolean; className?: string; children: ReactNode };

/** While a whole page is loading, its placeholders lie under one sweep. */
export const SkeletonGroup = ({ loading, className, children }: GroupProps) => (
  <div className={`${styles.group} ${className}`} aria-busy={loading}>
    {children}
  </div>
);

/** The header of a block whose title isn't known yet, as high as the title. */
export const TitleSkeleton = () => (
  <div className={styles.title}>
    <Skeleton width="var(--org-title-loader-width)" height="var(--org-title-loader-height)" radius="99px" />
  </div>
);

/** A row: its picture, two lines. */
export const RowSkeleton = () => (
  <div className={styles.row}>
    <Skeleton width="var(--thumbnails-dim)" height="var(--thumbnails-dim)" radius="var(--thumbnail-radius)" />
    <div className={styles.lines}>
      <Skeleton width="40%" height="calc(8 * var(--h))" />
      <Skeleton width="70%" height="calc(12 * var(--h))" />
    </div>
  </div>
);
