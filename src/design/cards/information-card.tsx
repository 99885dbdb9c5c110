import { Icon } from '../pictures/icon';
import { BasicText } from '../text/text';
import styles from './information-card.module.css';

/** Something to know before going on. */
export const InformationCard = ({ text, showIcon }: { text?: string; showIcon?: boolean }) => (
  <div className={styles.card}>
    {showIcon && (
      <Icon name="atom_primaryicon_info_filled.svg" size={32} color="var(--on-tertiary-container)" />
    )}
    <BasicText textType="titleSmall" text={text} color="var(--on-tertiary-container)" />
  </div>
);
