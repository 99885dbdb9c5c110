import { log } from '@/core/log';
import { formattedPath } from '@/core/text';
import { type Opening, type PageToOpen, push, resetTo } from './router/router';
import { type DataOf, type OnResult, type Path, routeAt } from './routes';

export { goBack, popTo, popToFlowStart, popToInFlow, popToRoot } from './router/router';

type Given<P extends Path> =
  undefined extends DataOf<P>
    ? [data?: DataOf<P>, onResult?: OnResult<P>]
    : [data: DataOf<P>, onResult?: OnResult<P>];

/** Opens one of the app's paths. `onResult` hears what the opened page reports, and nobody else does. */
export function navigate<P extends Path>(path: P, ...[data, onResult]: Given<P>): void {
  open(path, { data, onResult: onResult as Opening['onResult'] });
}

/**
 * Opens a path that the compiler can't check: one that the server or a link names.
 * It leads nowhere, and gives false, unless the path's record `accepts` what it is given.
 */
export function navigateByName(name: string, given?: unknown, options?: Omit<Opening, 'data'>): boolean {
  const path = formattedPath(name);
  const route = routeAt(path);
  const accepted = route?.accepts?.(given);
  if (accepted) open(path, { ...options, data: accepted.data });
  else log.error('navigate', route ? `${path} doesn't accept what it was given` : `No path is named ${path}`);
  return accepted !== undefined;
}

function open(page: string, opening: Opening): void {
  const own = routeAt(page)?.open;
  const target = own ? (own(opening.data, opening.onResult) as PageToOpen | undefined) : { page, ...opening };
  if (target) push({ ...opening, data: undefined, ...target });
}

/** Closes everything and opens this page alone. */
export function replaceAll<P extends Path>(page: P, ...[data]: Given<P>): void {
  resetTo({ page, data });
}
