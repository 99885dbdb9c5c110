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

/** The header of a block whose title isn't known yet. */
export const TitleSkeleton = () => (
  <Skeleton width="var(--org-title-loader-width)" height="var(--org-title-loader-height)" radius="99px" />
);
