import type { JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { gateMoneyAction, openDestination } from '@/navigation/destinations';

/** Opens the history of the wallet, which takes only these two fields of the code. */
export const openHistory = (destination: DestinationModel): void =>
  openBehindCode(destination, (body, { em, secret }) => (em ? { ...body, em, secret } : body));

/** Opens a page whose request carries the secret code; `withCode` puts it there. */
export const openBehindCode = (
  destination: DestinationModel,
  withCode: (body: JsonMap, secretCode: JsonMap) => JsonMap,
): void =>
  gateMoneyAction(destination, (secretCode) =>
    openDestination({
      ...destination,
      body: withCode(destination.body ?? {}, secretCode),
      track: undefined,
      // It has just been given.
      accessMode: undefined,
    }),
  );
