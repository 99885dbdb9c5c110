import * as z from 'zod/mini';
import { ActionScreen } from '@/entities/actions';
import { flag, opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';

/** The panel that confirms a payment. */
export const OrgConfirmPaymentEntity = z.object({
  showTermsAndCondition: flag,
  showAddToFavoriteMerchants: flag,
  /** Its access rule and secret code guard the confirmation. */
  destinationModel: vital(DestinationModel),
  /** Of the second button. */
  destinationModelSecondary: opt(DestinationModel),
  destinationModelTerms: opt(DestinationModel),
  organismName: opt(text),
  /** The caption of the conditions. */
  title: opt(text),
  subTitle: opt(text),
  text: opt(text),
  labelButton: opt(text),
  labelButton2: opt(text),
  /** What the confirmation does, unless `goToDestination`. */
  action: vital(ActionScreen),
  /** `messageToggle` stands above the panel. */
  showToggle: flag,
  messageToggle: opt(text),
  enableConfirm: flag,
  goToDestination: flag,
});
export type OrgConfirmPaymentEntity = z.output<typeof OrgConfirmPaymentEntity>;
