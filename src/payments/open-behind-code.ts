import type { JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { gateMoneyAction, gateMoneyPage, openQuietly } from '@/navigation/destinations';

/** Opens the history of the wallet, which takes only these two fields of the code. */
export const openHistory = (destination: DestinationModel): void =>
  gateMoneyPage(destination, ({ em, secret }) => open(destination, em ? { em, secret } : {}));

/** Opens a page whose request carries the secret code; `withCode` puts it there. */
export const openBehindCode = (
  destination: DestinationModel,
  withCode: (body: JsonMap, secretCode: JsonMap) => JsonMap,
): void =>
  gateMoneyAction(destination, (secretCode) =>
    open({ ...destination, body: withCode(destination.body ?? {}, secretCode) }),
  );

/** The access has just been given. */
const open = (destination: DestinationModel, code: JsonMap = {}) =>
  openQuietly({ ...destination, body: { ...destination.body, ...code }, accessMode: undefined });
