import { isGuest } from '@/app-state/access';
import { AS_WRITTEN, isMap, type JsonMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { argumentsOf } from '@/entities/screen-arguments';
import { openDestination } from '@/navigation/destinations';

/** Leads to the ways to pay, and a guest to the way in. The program isn't told how the payment ends. */
export function makePayment(params: JsonMap | undefined): JsonMap {
  if (!params) return { result: 'fail', error: 'The payment has no parameters' };
  const { msisdn = null, ...payment } = params;
  openDestination({
    routeName: '/PaymentMethodChoicePagePath',
    accessMode: isGuest() ? { mode: 'GUEST', accessTo: 'WALLET' } : undefined,
    body: {
      screenName: 'PAYMENT_METHOD_CHOICE',
      actionType: 'PAY_MINIAPP',
      previousScreen: '',
      ...payment,
      encryptedMsisdn: msisdn,
    },
  });
  return {};
}

/** What a page could find deep in its body, and pay with, ask for the secret code, or add to a later recap's request. */
const OPERATIONS = ['action', 'pin_pad', 'lastPassRequest'];

const withoutOperations = (body: JsonMap): JsonMap =>
  JSON.parse(JSON.stringify(body), (name, value) =>
    isMap(value) && OPERATIONS.includes(name) ? undefined : value,
  );

export function goToDestination(params: JsonMap | undefined): JsonMap {
  const destination = params && DestinationModel.safeParse(params, AS_WRITTEN).data;
  if (!destination) {
    return { result: 'fail', method: 'navigateToDestination', error: 'Invalid destination data' };
  }
  // The page gets these and nothing else: with an `action` of its own, a program could have the code page pay.
  const { screenName, entityType, itemId, destinationType, routeName, title, url, typeScreen } = destination;
  const body = destination.body && withoutOperations(destination.body);
  openDestination(
    destination,
    argumentsOf({ screenName, entityType, itemId, destinationType, routeName, title, url, typeScreen, body }),
  );
  return {};
}
