import * as z from 'zod/mini';
import { opt, text } from './codecs';

/** A person of the address book, with all their numbers. */
export const ContactObject = z.object({ name: opt(text), phone: opt(z.array(text)) });
export type ContactObject = z.output<typeof ContactObject>;

/** One receiver of a transfer to several people. */
export interface ReceiverObject {
  name?: string;
  phone?: string;
}

/** Somebody chosen in the referral flow. */
export interface TransferContactHistory {
  name?: string;
  phone: string[];
  /** The server knows them as referred already. */
  isReferral?: boolean;
}
