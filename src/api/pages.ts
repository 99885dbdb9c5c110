import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { textOf } from '@/core/base64';
import { CacheException, type Outcome, ParseException } from '@/core/failures';
import type { Request } from '@/core/http-client';
import { isBlank } from '@/core/text';
import { type JsonMap, jsonMap } from '@/entities/codecs';
import { Price } from '@/entities/price';
import { StructuresDto } from '@/entities/structure';
import { post } from './post';
import { remember, session } from './session';

/** The data of the page that `body.screenName` names. */
export const getDataPage = (body: JsonMap, options: Pick<Request, 'headers'> = {}) =>
  post(StructuresDto, '/screens/data', body, { guests: true, ...options });

const Fee = Price.check(z.refine(({ value }) => !isBlank(value)));

/** What an operation costs; the server treats it as the data of a page. */
export const getTax = (body: JsonMap) => post(Fee, '/screens/data', body, { guests: true });

/** Templates are written in one language, and guests have their own. */
const reader = () => `${session.language} ${session.token}`;
const underWay = new Map<string, Promise<Outcome<JsonMap>>>();

/** The templates of all pages, from the device when `fromLocal` and it has them. Others are kept on it. */
export async function getAllTemplate({ fromLocal = false } = {}): Promise<Outcome<JsonMap>> {
  if (fromLocal && session.templates) return ok(session.templates);
  const asker = reader();
  const answer = underWay.get(asker) ?? askForTemplates(asker);
  underWay.set(asker, answer);
  return answer;
}

async function askForTemplates(asker: string): Promise<Outcome<JsonMap>> {
  const answer = await post(jsonMap, '/templates', {}, { guests: true });
  underWay.delete(asker);
  if (answer.isOk() && asker === reader()) await remember({ templates: answer.value });
  return answer;
}

/** The mustache text of a page, as it was last kept on the device. */
export function getTemplatePage(screenName: string): Outcome<string> {
  const template = session.templates?.[screenName];
  if (typeof template !== 'string' || isBlank(template)) return err(new CacheException('notFound'));
  try {
    return ok(textOf(template));
  } catch (error) {
    return err(new ParseException(error));
  }
}
