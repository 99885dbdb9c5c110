import styles from './dots-indicator.module.css';

type Props = {
  lastIndex: number;
  /** Where the carousel stands, with a fraction while it moves. */
  currentPage: number;
};

/** The page dots over a carousel of pictures. */
export function DotsIndicator({ lastIndex, currentPage }: Props) {
  const selected = Math.round(currentPage);
  return (
    <span className={styles.dots} aria-hidden="true">
      {Array.from({ length: lastIndex + 1 }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <span key={index} className={index === selected ? styles.selected : styles.dot} />
      ))}
    </span>
  );
}
