import { AutoLeadingButton } from '../buttons/auto-leading-button';
import { RowSkeleton, Skeleton, TitleSkeleton } from '../feedback/skeleton';
import styles from './page-loaders.module.css';

const several = (count: number, shape: (index: number) => React.ReactNode) =>
  Array.from({ length: count }, (_, index) => shape(index));

/** Before the page of an offer or an event: banner, texts, button, details, more of the same. */
export const DetailsServiceClassicLoading = () => (
  <div className={styles.page}>
    <div className={styles.banner}>
      <AutoLeadingButton />
    </div>
    <RowSkeleton />
    <Skeleton height="var(--button-loader-height)" radius="var(--button-radius)" />
    <TitleSkeleton />
    {several(4, (index) => (
      <Skeleton key={index} height="calc(8 * var(--h))" />
    ))}
    {several(3, (index) => (
      <RowSkeleton key={index} />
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
