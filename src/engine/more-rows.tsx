import { type ReactNode, useEffect, useRef } from 'react';
import { messageOf } from '@/api/error-messages';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { whenNear } from '@/design/foundation/when-near';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import styles from './more-rows.module.css';
import type { PagedList } from './paged-list';

/**
 * Stands below a list's rows and asks for the next page, the first included, when the customer comes near. Its children
 * are the placeholders of the rows to come.
 */
export function MoreRows<Row>({ list, children }: { list: PagedList<Row>; children?: ReactNode }) {
  const state = useCubit(list, (whole) => whole);
  const place = useRef<HTMLDivElement>(null);
  // Watched anew after each page: a short one leaves the end in sight.
  useEffect(() => {
    if (place.current && !state.isLoading) return whenNear(place.current, list.loadMore);
  }, [list, state]);

  if (state.failure) {
    return (
      <div role="alert" className={styles.failure}>
        <BasicText textType="bodyMedium" text={messageOf(state.failure, S.error_general)} />
        <BasicButton buttonType="text" label={S.label_btn_try_again} onPressed={list.loadMore} />
      </div>
    );
  }
  return state.isEndReached ? null : (
    <div ref={place} aria-busy="true">
      {children}
    </div>
  );
}
