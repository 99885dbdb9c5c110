import type { Methods } from 'penpal';
import * as z from 'zod/mini';
import { AS_WRITTEN, isMap, jsonMap, opt, text } from '@/entities/codecs';
import { goToDestination, makePayment } from './custom-apis';
import { checkSession, getUserProfile, login } from './open-apis';

/** What a program says of itself. It proves nothing: the frame and its origin do. */
const appInfo = z.object({ appId: text, appVerType: z.int(), appType: z.int(), version: text });

const MiniApiCall = z.object({ apiName: opt(text), webViewId: opt(z.int()), appInfo: opt(appInfo) });
const OpenApiCall = z.object({ appInfo, params: jsonMap });
const StateChange = z.object({ appId: text, state: opt(z.int().check(z.gte(0), z.lte(4))) });
const MenuClick = z.object({ menuId: z.int(), shareDatas: opt(jsonMap) });
const EventReport = z.object({ appInfo, eventId: z.int(), eventName: text, params: jsonMap });
const FileChoice = z.object({ appInfo, extension: opt(z.array(text)), count: z.int(), type: text });

/** Of none, start, foreground, close and background. */
const STATE_CLOSE = 3;

const MINI_APIS = new Map([
  ['makePayment', makePayment],
  ['goToDestination', goToDestination],
]);

function fail(message: string): never {
  throw new Error(message);
}

/** Arguments of another kind fail the call: only so does the partner who writes the program hear of them. */
const taking =
  <Call extends z.ZodMiniType>(call: Call, answer: (given: z.output<Call>) => unknown) =>
  (given: unknown) =>
    answer(z.safeParse(call, given, AS_WRITTEN).data ?? fail('Invalid arguments'));

const notOffered = (name: string) => taking(OpenApiCall, () => fail(`${name}() has not been implemented.`));

const jsEvent = (isShown: () => boolean) => (call: unknown) => {
  if (call === undefined || call === null) fail('Method jsEvent not implemented');
  const params = isMap(call) && isMap(call.params) ? call.params : undefined;
  return taking(MiniApiCall, ({ apiName = '' }) => {
    const open = MINI_APIS.get(apiName);
    if (!open) return null;
    // Its page could take the place of one that the customer is about to confirm.
    return isShown() ? open(params) : { result: 'fail', error: 'The program is not on screen' };
  })(call);
};

type App = {
  onClose: () => void;
  /** The program has the screen now. */
  isShown: () => boolean;
};

/** All that a program can call. Each method takes one object. */
export function bridge({ onClose, isShown }: App): Methods {
  const methods: Methods = {
    jsEvent: jsEvent(isShown),

    checkSession: taking(OpenApiCall, checkSession),
    login: taking(OpenApiCall, login),
    getUserProfile: taking(OpenApiCall, getUserProfile),
    requestPayment: notOffered('requestPayment'),
    requestMidasPaymentGameItem: notOffered('requestMidasPaymentGameItem'),
    getUserInfo: notOffered('getUserInfo'),
    getPhoneNumber: notOffered('getPhoneNumber'),

    onMiniProgramStateChange: taking(StateChange, ({ state }) => {
      if (state === STATE_CLOSE) onClose();
      return null;
    }),
    getCustomMenus: () => [],
    getImageShareCustomMenus: () => [],
    customMenuClick: taking(MenuClick, () => null),
    reportEvent: taking(EventReport, () => false),
    chooseMessageFile: taking(FileChoice, () => []),
  };
  return new Proxy(methods, {
    get: (_, name: string) =>
      Object.hasOwn(methods, name) ? methods[name] : () => fail(`Method ${name} not implemented`),
  });
}
