import * as z from 'zod/mini';
import { lenientEnum, opt, optOr, text, vital } from './codecs';

const answer = vital(z.boolean());

/** Whether the customer has a wallet. */
export const VerifyWalletEntity = z.object({
  verify: answer,
  blocked: answer,
  message: opt(text),
  allowUnlockAccount: answer,
  enableSelfSubscription: answer,
  userType: opt(lenientEnum(['GUEST', 'BRIVON', 'BM_BRIVON', 'OTT', 'NOT_BM_NOT_BRIVON', ''], '')),
});
export type VerifyWalletEntity = z.output<typeof VerifyWalletEntity>;

/** `verify` is true for customers without a line of ours. */
export const EntityVerifyOtt = z.object({ verify: answer });

/** Whether a chosen number is a line of ours. */
export const ResponseVerifyNumberEntity = z.object({ isBrivonNumber: answer });
export type ResponseVerifyNumberEntity = z.output<typeof ResponseVerifyNumberEntity> & {
  /** As the customer picked them. */
  number?: string;
  name?: string;
};

export const VerifyTransferEligibility = z.object({ transferAllowed: answer });

/** The texts of the page that asks for the secret code once more. */
export const VerifySecretCodeData = z.object({
  showTitle: optOr(z.boolean(), true),
  title: opt(text),
  subTitle: text,
  description: text,
});
