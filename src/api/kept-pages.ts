import * as z from 'zod/mini';
import { type JsonMap, jsonMap } from '@/entities/codecs';
import { StructuresDto } from '@/entities/structure';
import { remember, session } from './session';

/** A guest's pages are not the customer's who signs in next. */
const nameOf = (screenName: string) => `${session.msisdn} ${screenName}`;

/** The data that a page was last drawn from, in wire form. */
export const keptPage = (screenName: string): JsonMap | undefined =>
  jsonMap.safeParse(session.pages?.[nameOf(screenName)]).data;

export const keepPage = (screenName: string, data: StructuresDto): Promise<boolean> =>
  remember({ pages: { ...session.pages, [nameOf(screenName)]: z.encode(StructuresDto, data) } });
