import type { ReactNode } from 'react';
import styles from './bottom-navigation.module.css';

type NavigationDestination = { icon: ReactNode; selectedIcon: ReactNode; label: string };

type Props = {
  destinations: NavigationDestination[];
  /** An index outside the list selects none. */
  selectedIndex: number;
  /** Called at every tap, also on the selected destination. */
  onDestinationSelected: (index: number) => void;
  backgroundColor?: string;
};

/** The app's main tabs. */
export function NavigationBarCustom({
  destinations,
  selectedIndex,
  onDestinationSelected,
  backgroundColor,
}: Props) {
  return (
    <nav className={styles.bar} style={{ background: backgroundColor }}>
      <ul className={styles.destinations}>
        {destinations.map(({ icon, selectedIcon, label }, index) => (
          <li key={label}>
            <button
              type="button"
              className={styles.destination}
              aria-current={index === selectedIndex ? 'page' : undefined}
              onClick={() => onDestinationSelected(index)}
            >
              <span className={styles.icon}>{index === selectedIndex ? selectedIcon : icon}</span>
              <span className={styles.label}>{label}</span>
            </button>
          </li>
        ))}
      </ul>
    </nav>
  );
}
