import { err, ok } from 'neverthrow';
import { getDataPage } from '@/api/pages';
import { secretCode } from '@/app-state/secret-code';
import { RemoteException } from '@/core/failures';
import { isBlank } from '@/core/text';
import type { JsonMap } from '@/entities/codecs';

/** The server agrees to an amount by naming the next page. */
export const checkEligibility = async (body: JsonMap) =>
  (await getDataPage({ ...body, ...secretCode.current() })).andThen((answer) =>
    isBlank(answer.screenName) ? err(new RemoteException('serverUndefined')) : ok(answer),
  );
