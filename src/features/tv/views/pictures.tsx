import type { ReactNode } from 'react';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { sizedImageUrl } from '../formats';
import { tvTexts } from '../texts';
import styles from './pictures.module.css';

type Props = {
  url: string | undefined;
  /** In pixels of the design. */
  width: number;
  height: number;
  /** Lie over the picture. */
  children?: ReactNode;
  testId?: string;
};

/** A picture of the platform, fetched at the size at which it is shown. */
export const Picture = ({ url, width, height, children, testId }: Props) => (
  <span
    className={styles.picture}
    style={{ inlineSize: `calc(${width} * var(--w))`, blockSize: `calc(${height} * var(--w))` }}
    data-testid={testId}
  >
    <NetworkPicture url={url && sizedImageUrl(url, width, height)} />
    {children}
  </span>
);

export const Logo = ({ url, testId }: { url: string | undefined; testId?: string }) =>
  url?.trim() && <Picture url={url} width={40} height={40} testId={testId} />;

/** The badges in the top corner of a picture. */
export const Corner = ({ children }: { children: ReactNode }) => (
  <span className={styles.corner}>{children}</span>
);

export const LockBadge = () => (
  <svg role="img" aria-label={tvTexts().locked} viewBox="0 0 24 24" className={styles.lock}>
    <path d="M9 11V9a3 3 0 0 1 6 0v2" fill="none" stroke="currentColor" strokeWidth="1.6" />
    <rect x="7" y="11" width="10" height="7" rx="1.5" fill="currentColor" />
  </svg>
);

export const LiveBadge = () => <span className={styles.live}>{tvTexts().live}</span>;

export const Pill = ({ text }: { text: string }) => <span className={styles.pill}>{text}</span>;

/** Along the foot of a picture; nothing until something has been seen. */
export const ProgressBar = ({ percent = 0, isLive }: { percent: number | undefined; isLive?: boolean }) =>
  percent > 0 && (
    <progress
      className={`${styles.progress} ${isLive ? styles.onAir : ''}`}
      aria-label={tvTexts().progress}
      max={100}
      value={Math.ceil(percent)}
    />
  );
