import type { ReactNode } from 'react';
import type * as z from 'zod/mini';
import { NoResults } from '@/design/feedback/empty-screen';
import { showsEmptyState } from '@/entities/section';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import type { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { OrganismSection } from './organism-section';
import { filterOf } from './taps';

interface Props {
  entity: z.output<typeof OrgDetailsLListEntity>;
  /** What the button of the empty list does. */
  wayOut?: () => void;
  children: ReactNode;
}

/** A list with its button to filter or sort it, which stays where a filter has found nothing. */
export function FilterableList({ entity, wayOut, children }: Props) {
  const { sectionTitle, items, destinationModel } = entity;
  const onSort = filterOf(destinationModel);
  const isEmpty = showsEmptyState(entity);
  const hasRows = !isEmpty && items?.length;
  const empty = isEmpty && <EmptyBlock {...entity} onPressed={wayOut} />;
  if (!hasRows && !onSort) return empty;
  return (
    <OrganismSection sectionTitle={sectionTitle} onSort={onSort}>
      {hasRows ? children : empty || <NoResults />}
    </OrganismSection>
  );
}
