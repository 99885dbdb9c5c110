import { type ReactNode, useState } from 'react';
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
export function BottomNavigation({
  destinations,
  selectedIndex,
  onDestinationSelected,
  backgroundColor,
}: Props) {
  const [tapped, setTapped] = useState<number>();
  /** The bar shows the tap in the very next frame; the work that it asks for comes after that. */
  const select = (index: number) => {
    setTapped(index);
    requestAnimationFrame(() =>
      setTimeout(() => {
        onDestinationSelected(index);
        setTapped(undefined);
      }),
    );
  };
  return (
    <nav className={styles.bar} style={{ background: backgroundColor }}>
      <ul className={styles.destinations}>
        {destinations.map(({ icon, selectedIcon, label }, index) => (
          <li key={label}>
            <button
              type="button"
              className={styles.destination}
              title={label}
              aria-current={index === (tapped ?? selectedIndex) ? 'page' : undefined}
              onClick={() => select(index)}
            >
              <span className={styles.icon}>
                <span className={styles.resting}>{icon}</span>
                <span className={styles.selected}>{selectedIcon}</span>
              </span>
              <span className={styles.label}>{label}</span>
            </button>
          </li>
        ))}
      </ul>
    </nav>
  );
}
