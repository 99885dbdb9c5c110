import * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import { flag, jsonMap, lenientEnum, opt, renamed, text, vital } from './codecs';
import { CustomScreensBodyData } from './custom-screens-body';
import { ActionScreen, DestinationModel } from './destination';
import { Price } from './price';
import { Thumbnail } from './thumbnail';
import { TransactionDetails } from './transaction-details';

export { ActionScreen };

/** What an organism posts to load or update its own data. */
export const ActionOrganism = z.object({
  destinationModel: opt(DestinationModel),
  organismName: opt(text),
  path: opt(text),
  body: opt(jsonMap),
});
export type ActionOrganism = z.output<typeof ActionOrganism>;

/** What the server answers to it: the organism's new data is the first of `organisms`. */
export const ResponseUpdateOrg = z.object({ organisms: opt(jsonMap), screenName: opt(text) });

/** The answer to the action of a button organism. */
export const ActionResponse = z.object({
  message: vital(text),
  /** The page to load again. */
  refreshScreen: opt(text),
  successful: opt(flag),
  destination: opt(DestinationModel),
});
export type ActionResponse = z.output<typeof ActionResponse>;

const PaymentStatus = lenientEnum(['BLOCKED', 'CONFIRMED', 'SUCCESS', ''], '');

export const ButtonPrimary = z.object({ destination: opt(DestinationModel), title: opt(text) });
export type ButtonPrimary = z.output<typeof ButtonPrimary>;

const resultHead = {
  title: opt(text),
  subtitle: opt(text),
  description: opt(text),
  thumbnail: opt(Thumbnail),
  price: opt(Price),
  buttonPrimary: opt(ButtonPrimary),
  buttonSecondary: opt(ButtonPrimary),
};

/** The content of the transaction-status page. */
const TransactionStatusDataBottomSheet = z.object(resultHead);

/** The content of a result page, or of the question asked before an action. */
export const ScreenData = z.object({
  ...resultHead,
  transaction: opt(TransactionDetails),
  code: opt(text),
  properties: opt(jsonMap),
  extraActions: opt(jsonMap),
  lastPassRequest: opt(CustomScreensBodyData),
  label: opt(text),
  /** The page to go back to. */
  poppedPagePath: opt(text),
  screenTitle: opt(text),
});
export type ScreenData = z.output<typeof ScreenData>;

/** The answer to a server action: what comes next. */
export const ActionResponseDTO = renamed(
  z.object({
    destination: vital(DestinationModel),
    subscriptionStatus: opt(PaymentStatus),
    /** Ask first, with the title and description of `screenData`; "yes" runs `dialogConfirmAction`. */
    showConfirmDialog: vital(z.boolean()),
    dialogConfirmAction: vital(ActionScreen),
    screenData: opt(ScreenData),
    thumbnail: opt(Thumbnail),
    actionName: opt(text),
    contacts: opt(z.array(text)),
    screenDataFailure: opt(ScreenData),
    screenTitle: opt(text),
    transactionStatusDataBottomSheet: opt(TransactionStatusDataBottomSheet),
  }),
  { destination: 'destinationModel' },
);
export type ActionResponseDTO = z.output<typeof ActionResponseDTO>;

/** What a refusal says. Where that stands apart, `screenData` may be meant for a success. */
export function refusalIn({ screenData, screenDataFailure }: ActionResponseDTO): ScreenData | undefined {
  const { title, subtitle, description } = screenDataFailure ?? {};
  return [title, subtitle, description].every(isBlank) ? screenData : screenDataFailure;
}
