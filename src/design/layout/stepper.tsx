import styles from './stepper.module.css';

/** `count` steps, of which `current` is the one shown; the first is 0. */
type Props = { count: number; current: number };

/** How far a series of pages has come. */
export function Stepper({ count, current }: Props) {
  return (
    <span className={styles.steps} aria-hidden="true">
      {Array.from({ length: count }, (_, index) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
          key={index}
          className={`${styles.step} ${index <= current ? styles.done : ''} ${index === current ? styles.tall : ''}`}
        />
      ))}
    </span>
  );
}

/** Which banner of a slider is shown. */
export function BannerStepper({ count, current }: Props) {
  return (
    <span className={styles.steps} aria-hidden="true">
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <span key={index} className={`${styles.dot} ${index === current ? styles.done : ''}`} />
      ))}
    </span>
  );
}
