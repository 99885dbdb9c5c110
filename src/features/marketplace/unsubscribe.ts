import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { perform } from '@/api/actions';
import { post } from '@/api/post';
import { sendOnce } from '@/api/send-once';
import { type Outcome, ParseException } from '@/core/failures';
import { isMap, type JsonMap, opt, text } from '@/entities/codecs';
import { ActionScreen } from '@/entities/destination';
import { Thumbnail } from '@/entities/thumbnail';

/** With `isInput`, the customer says it in their own words. */
const Reason = z.object({ reason: opt(text), keyword: opt(text), isInput: opt(z.boolean()) });
type Reason = z.output<typeof Reason>;

const Button = z.object({ label: opt(text), action: opt(ActionScreen) });

const ReasonsData = z.object({
  thumbnail: opt(Thumbnail),
  title: opt(text),
  subTitle: opt(text),
  reasons: opt(z.array(Reason)),
  buttonPrimary: opt(Button),
  buttonSecondary: opt(Button),
});
export type ReasonsData = z.output<typeof ReasonsData>;

export const getReasonsData = (body: JsonMap = {}) => post(ReasonsData, '/screens/data', body);

export async function submitReason(
  { path = '', body }: ActionScreen,
  { reason, keyword, isInput }: Reason,
  comment: string,
): Promise<Outcome<unknown>> {
  if (!isMap(body?.request)) return err(new ParseException('an action without a request'));
  const request = {
    ...body.request,
    reason: reason ?? null,
    keyword: keyword ?? null,
    ...(isInput && { alternative: comment }),
  };
  return perform(z.unknown(), path, { ...body, request }, { send: sendOnce });
}
