import * as z from 'zod/mini';
import { flag, jsonMap, opt, text } from './codecs';

/** How a block loads its own data. */
export const RequestOrgEntity = z.object({
  /** The block posts `requestParams` to `path` by itself. */
  selfCall: flag,
  path: opt(text),
  /** When that fails, show nothing instead of an error. */
  emptyStatus: flag,
  requestParams: opt(jsonMap),
  requiresCachedParams: flag,
  /** The stored list that goes with the request. */
  cachedParamsKey: opt(text),
  cachedKey: opt(text),
});
export type RequestOrgEntity = z.output<typeof RequestOrgEntity>;
