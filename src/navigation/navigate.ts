import { formattedPath } from '@/core/text';
import type { BottomSheetHeight } from '@/entities/destination';
import { type DataOf, routeTable } from './route-table';
import { type PageToOpen, push, resetTo } from './router/router';
import { tellDeveloper } from './tell-developer';

export { goBack, popTo, popToRoot } from './router/router';

type Row = {
  accepts: (data: unknown) => boolean;
  optional?: true;
  open?(data: unknown, onResult?: (result: unknown) => void): PageToOpen | undefined;
};

const rows = new Map<string, Row>(Object.entries(routeTable));

/**
 * Follows a path of the route table. `onResult` hears what the opened page reports, and nobody else does.
 * A path that isn't there, or lacks the data that it needs, leads nowhere.
 */
export function navigate<Path extends string>(
  path: Path,
  data?: DataOf<Path>,
  onResult?: (result: unknown) => void,
): void {
  follow(path, data, { onResult });
}

export function follow(
  path: string,
  data: unknown,
  options: { onResult?: (result: unknown) => void; sheetHeight?: BottomSheetHeight },
): void {
  const page = formattedPath(path);
  const row = rows.get(page);
  const accepted = row?.accepts(data) ? data : undefined;
  if (!row || (accepted === undefined && !row.optional)) {
    tellDeveloper(row ? `${page} can't be opened with what it was given` : `No path is named ${page}`);
    return;
  }
  const toOpen = row.open ? row.open(accepted, options.onResult) : { page, data: accepted };
  if (toOpen) push({ ...options, ...toOpen });
}

/** Closes everything and opens this page alone. */
export function replaceAll(page: string, data?: unknown): void {
  resetTo({ page: formattedPath(page), data });
}
