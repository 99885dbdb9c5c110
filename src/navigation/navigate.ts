import { formattedPath } from '@/core/text';
import { push, resetTo } from './router';

export { goBack, popTo, popToRoot } from './router';

export function navigate(path: string, data?: unknown, onResult?: (result: unknown) => void): void {
  push({ page: formattedPath(path), data, onResult });
}

export function replaceAll(path: string, data?: unknown): void {
  resetTo({ page: formattedPath(path), data });
}
