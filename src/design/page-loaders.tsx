import { AutoLeadingButtonCustom } from './auto-leading-button';
import styles from './page-loaders.module.css';
import { Skeleton, TitleSkeleton } from './skeleton';

const several = (count: number, shape: (index: number) => React.ReactNode) =>
  Array.from({ length: count }, (_, index) => shape(index));

/** A row: its picture, two lines. */
const Row = () => (
  <div className={styles.row}>
    <Skeleton width="var(--thumbnails-dim)" height="var(--thumbnails-dim)" radius="var(--thumbnail-radius)" />
    <div className={styles.lines}>
      <Skeleton width="40%" height="calc(8 * var(--h))" />
      <Skeleton width="70%" height="calc(12 * var(--h))" />
    </div>
  </div>
);

/** Before the page of an offer or an event: banner, texts, button, details, more of the same. */
export const DetailsServiceClassicLoading = () => (
  <div className={styles.page}>
    <div className={styles.banner}>
      <AutoLeadingButtonCustom />
    </div>
    <Row />
    <Skeleton height="var(--button-loader-height)" radius="var(--button-radius)" />
    <TitleSkeleton />
    {several(4, (index) => (
      <Skeleton key={index} height="calc(8 * var(--h))" />
    ))}
    {several(3, (index) => (
      <Row key={index} />
    ))}
    <div className={styles.carousel}>
      {several(2, (index) => (
        <Skeleton
          key={index}
          width="var(--card-preview-horizontal-width)"
          height="var(--card-preview-height)"
        />
      ))}
    </div>
  </div>
);

/** Before the recap of an operation: what it is, then the button that confirms it. */
export const RecapPageLoading = () => (
  <div className={styles.recap}>
    <TitleSkeleton />
    {several(2, (index) => (
      <Skeleton key={index} height="var(--card-preview-height)" />
    ))}
    <Skeleton height="var(--org-title-loader-height)" />
    <Skeleton height="var(--button-loader-height)" radius="var(--button-radius)" />
  </div>
);

export const PayMyBillsLoader = () => (
  <div className={styles.bills}>
    {several(5, (index) => (
      <Skeleton key={index} height="calc(130 * var(--h))" />
    ))}
  </div>
);
