import * as z from 'zod/mini';
import { ActionOrganism } from '@/entities/actions';
import { Transaction } from '@/entities/balances';
import { ItemButton } from '@/entities/buttons';
import { flag, opt, renamed, text } from '@/entities/codecs';
import { AccessMode, DestinationModel } from '@/entities/destination';
import { Price } from '@/entities/price';
import { Thumbnail } from '@/entities/thumbnail';

/** The wallet's balance beside the code that merchants scan to be paid. */
export const OrgCardSBalanceWelcomeV2Entity = renamed(
  z.object({
    organismName: opt(text),
    title: opt(text),
    /** Greets the customer above the card. */
    text: opt(text),
    msisdn: opt(text),
    balance: opt(Price),
    transaction: opt(Transaction),
    destination: opt(DestinationModel),
    /** An arrow leads to `destination`. */
    showSubAccount: flag,
    /** Reads the balance. */
    action: opt(ActionOrganism),
    qrCode: flag,
    thumbnail: opt(Thumbnail),
    emptyStateButton: opt(ItemButton),
    /** Its body goes with the request for the payment code. */
    generateQrAction: opt(ActionOrganism),
    /** Who sees the card on the home page. */
    accessMode: opt(AccessMode),
  }),
  { accessMode: 'access_mode' },
);
export type OrgCardSBalanceWelcomeV2Entity = z.output<typeof OrgCardSBalanceWelcomeV2Entity>;
