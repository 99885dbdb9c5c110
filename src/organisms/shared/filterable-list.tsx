import type { ReactNode } from 'react';
import type * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import { NoResults } from '@/design/feedback/empty-screen';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import type { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { OrganismSection } from './organism-section';

interface Props {
  entity: z.output<typeof OrgDetailsLListEntity>;
  /** What the button of the empty list does. */
  wayOut?: () => void;
  children: ReactNode;
}

/** A list with its button to filter or sort it, which stays where a filter has found nothing. */
export function FilterableList({ entity, wayOut, children }: Props) {
  const { sectionTitle, items, destinationModel: destination } = entity;
  // One that names a tab is the empty list's way out.
  const isFilter = destination && !isBlank(destination.routeName) && destination.index === undefined;
  const isEmpty = showsEmptyState(entity);
  const hasRows = !isEmpty && items?.length;
  const empty = isEmpty && <EmptyBlock {...entity} onPressed={wayOut} />;
  if (!hasRows && !isFilter) return empty;
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      onSort={isFilter ? () => openDestination(destination) : undefined}
    >
      {hasRows ? children : empty || <NoResults />}
    </OrganismSection>
  );
}
