import { err, ok } from 'neverthrow';
import { textOf } from '@/core/base64';
import { CacheException, type Outcome, ParseException } from '@/core/failures';
import { http, type Request } from '@/core/http-client';
import { isBlank } from '@/core/text';
import { type JsonMap, jsonMap } from '@/entities/codecs';
import { TaxEntity } from '@/entities/fees';
import { StructuresDto } from '@/entities/structure';
import { openToGuests, post, read } from './post';
import { remember, session } from './session';

/** The data of the page that `body.screenName` names. */
export async function getDataPage(
  body: JsonMap,
  options: Pick<Request, 'headers' | 'signal'> = {},
): Promise<Outcome<StructuresDto>> {
  const answer = await http.send({ method: 'POST', path: openToGuests('/screens/data'), body, ...options });
  return answer.andThen(({ status, body }) =>
    read(StructuresDto, body).map((structure) => ({ ...structure, codeStatus: status })),
  );
}

/** What an operation costs; the server treats it as the data of a page. */
export const getTax = (body: JsonMap) => post(TaxEntity, '/screens/data', body, { guests: true });

let lastRequest = 0;

/** The templates of all pages, from the device when `fromLocal` and it has them. Others are kept on it. */
export async function getAllTemplate({
  lang,
  fromLocal = false,
}: {
  lang?: string;
  fromLocal?: boolean;
}): Promise<Outcome<JsonMap>> {
  if (fromLocal && session.templates) return ok(session.templates);
  lastRequest += 1;
  const request = lastRequest;
  const headers = isBlank(lang) ? undefined : { 'x-lang-mobile': lang };
  const answer = await post(jsonMap, '/templates', {}, { guests: true, headers });
  // Templates are written in one language: after a quick change to another the older answer is not kept.
  if (answer.isOk() && request === lastRequest) await remember({ templates: answer.value });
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
