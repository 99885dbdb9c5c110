import { err, ok } from 'neverthrow';
import { getDataPage } from '@/api/pages';
import { secretCode } from '@/app-state/secret-code';
import { RemoteException } from '@/core/failures';
import { isBlank } from '@/core/text';
import type { DestinationModel } from '@/entities/destination';

/** The server agrees to an amount by naming the next page, for which it is asked as if that were opened. */
export const checkEligibility = async ({ screenName, body }: DestinationModel) =>
  (await getDataPage({ screenName, ...body, ...secretCode.current() })).andThen((answer) =>
    isBlank(answer.screenName) ? err(new RemoteException('serverUndefined')) : ok(answer),
  );
