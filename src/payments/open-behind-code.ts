import { trackEvent } from '@/core/track-event';
import type { JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { gateMoneyAction, gateMoneyPage, openDestination, openQuietly } from '@/navigation/destinations';

/** Opens the history of the wallet, or a receipt from it: they take only these two fields of the code. */
export const openHistory = (destination: DestinationModel): void =>
  gateMoneyPage(destination, ({ em, secret }) => open(destination, em ? { em, secret } : {}));

/** Leads on from a list of transactions or from one's details, behind the secret code where the server asks for it. */
export function openFromTransactions(destination: DestinationModel): void {
  if (destination.pinPad?.isWallet) {
    trackEvent(destination.track);
    openHistory(destination);
  } else openDestination(destination);
}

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
