import styles from './bar-tabs.module.css';

type Props = { labels: string[]; selected: number; onSelected: (index: number) => void };

/** Two tabs as the `bottom` of a page's bar. */
export const BarTabs = ({ labels, selected, onSelected }: Props) => (
  <div role="tablist" className={styles.tabs}>
    {labels.map((label, index) => (
      <button
        key={label}
        type="button"
        role="tab"
        aria-selected={index === selected}
        onClick={() => onSelected(index)}
      >
        {label}
      </button>
    ))}
  </div>
);
