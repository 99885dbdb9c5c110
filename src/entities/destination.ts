import * as z from 'zod/mini';
import { flag, integerText, jsonMap, lenientEnum, opt, renamed, strictEnum, text, vital } from './codecs';
import { Thumbnail } from './thumbnail';

/** The secret code that a destination or an action asks for. */
export const PinPad = renamed(
  z.object({
    /** The customer has a money wallet. */
    accessWallet: flag,
    /** A code entered earlier may be used again for "READ". */
    pinPadMode: opt(lenientEnum(['READ', 'WRITE'], 'WRITE')),
    /** The code must be encrypted with the server's specific key. */
    specific: flag,
    /** The wallet's secret code is needed. */
    isWallet: flag,
    blocked: flag,
    usage: opt(text),
  }),
  { pinPadMode: 'mode' },
);
export type PinPad = z.output<typeof PinPad>;

const ModeType = lenientEnum(
  ['GUEST', 'CLIENT_BRIVON', 'OTT', 'HAS_NO_WALLET', 'BLOCKED', 'NOT_BM_NOT_BRIVON', ''],
  '',
);

export const AccessTo = lenientEnum(['WALLET', 'LINE', ''], '');
export type AccessTo = z.output<typeof AccessTo>;

/** Who may follow a destination, and what the access sheet tells the others. */
export const AccessMode = z.object({
  mode: opt(ModeType),
  accessTo: opt(AccessTo),
  /** Access is open already: nothing is checked. */
  enable: flag,
  enableSelfSubscription: flag,
  message: opt(text),
  apiFailed: flag,
});
export type AccessMode = z.output<typeof AccessMode>;

const ConfirmDialog = z.object({
  title: opt(text),
  description: opt(text),
  primaryButton: opt(text),
  secondaryButton: opt(text),
});

const wireNames = { accessMode: 'access_mode', pinPad: 'pin_pad' } as const;

/** Something the server does when `body` is posted to `path`. */
export const ActionScreen = renamed(
  z.object({
    /** The page to load again afterwards. */
    screenName: opt(text),
    successMessage: opt(text),
    enable: flag,
    path: opt(text),
    body: vital(jsonMap),
    pinPad: vital(PinPad),
    accessMode: vital(AccessMode),
    confirmDialog: opt(ConfirmDialog),
  }),
  wireNames,
);
export type ActionScreen = z.output<typeof ActionScreen>;

/** The analytics event of a destination. */
export const Track = z.object({ eventName: opt(text), properties: opt(jsonMap) });
export type Track = z.output<typeof Track>;

const DataValue = z.object({ key: opt(text), value: opt(text) });

/** What the recap before an operation is asked for. */
export const RecapRequest = z.object({
  screenName: opt(text),
  actionType: opt(text),
  receivers: opt(z.array(DataValue)),
  dataValue: opt(DataValue),
  value: opt(text),
  filterValue: opt(text),
  itemId: opt(text),
  msisdn: opt(text),
});
export type RecapRequest = z.output<typeof RecapRequest>;

const TypeDestination = strictEnum('action', 'route', 'subRoute', 'bottomSheet', 'dialog');

export const BottomSheetHeight = strictEnum('small', 'medium', 'large', 'full');
export type BottomSheetHeight = z.output<typeof BottomSheetHeight>;

/** Where a page's content comes from: the app itself, the server's data alone, or the default, a template filled with data. */
const TypeScreen = strictEnum('inApp', 'data', 'dynamic');

const Destination = renamed(
  z.object({
    screenName: opt(text),
    entityType: opt(text),
    itemId: opt(text),
    destinationType: opt(text),
    routeName: opt(text),
    url: opt(text),
    title: opt(text),
    track: opt(Track),
    paymentStatus: opt(text),
    location: opt(text),
    /** Load the page named by `screenName` again; `tryAgain` also marks it as a new attempt. */
    tryAgain: flag,
    refresh: flag,
    refreshMyWallet: flag,
    refreshMyLine: flag,
    accessMode: vital(AccessMode),
    deepLink: opt(z.object({ deepLinkAndroid: opt(text), deepLinkIos: opt(text) })),
    popUntilRoot: flag,
    body: vital(jsonMap),
    devozeBody: opt(jsonMap),
    recapRequest: opt(RecapRequest),
    phone: opt(text),
    /** The dashboard's tab. */
    index: integerText,
    subIndex: integerText,
    pathPaymentStatus: opt(text),
    requestPaymentStatus: opt(jsonMap),
    /** The answer of `action` gives the `specificToken` before the destination is followed. */
    withAuth: flag,
    action: opt(ActionScreen),
    specificToken: opt(text),
    otpValidation: flag,
    pinPad: vital(PinPad),
    thumbnail: opt(Thumbnail),
    subTitle: opt(text),
    typeDestination: opt(TypeDestination),
    bottomSheetHeight: opt(BottomSheetHeight),
    typeScreen: opt(TypeScreen),
    hideAppBar: flag,
    amountDefault: opt(text),
  }),
  wireNames,
);

/** Where a tap leads, as the server describes it. Some name their page in its request alone. */
export const DestinationModel = Destination.check(
  z.overwrite((destination) => {
    const { screenName, body } = destination;
    if (screenName || typeof body?.screenName !== 'string') return destination;
    return { ...destination, screenName: body.screenName };
  }),
);
export type DestinationModel = z.output<typeof DestinationModel>;
