import type { ReactNode } from 'react';
import { EmptyData } from '@/design/feedback/empty-screen';
import { RowSkeleton } from '@/design/feedback/skeleton';
import { Spoken } from '@/design/text/spoken';
import { PullToRefresh } from '@/engine/pull-to-refresh';
import { each } from '@/organisms/shared/each';
import styles from './notification-list.module.css';

type Props = { title: string; onRefresh: () => Promise<void>; children: ReactNode };

/** The rows of a tab behind the bell. Its `title` is only read aloud. */
export const NotificationListView = ({ title, onRefresh, children }: Props) => (
  <PullToRefresh onRefresh={onRefresh}>
    <div className={styles.rows}>
      <h1>
        <Spoken>{title}</Spoken>
      </h1>
      {children}
    </div>
  </PullToRefresh>
);

/** In place of the rows, which can be pulled down all the same. */
export const NoNotifications = (texts: { title: string; message: string }) => (
  <div className={styles.empty}>
    <EmptyData illustration="cat.json" {...texts} />
  </div>
);

export const OrgListCardNotificationsLoader = ({ rows = 10 }) => (
  <div className={styles.placeholders} aria-busy="true">
    {each(Array.from({ length: rows }), () => (
      <RowSkeleton />
    ))}
  </div>
);
