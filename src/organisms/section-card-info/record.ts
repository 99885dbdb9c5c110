import * as z from 'zod';
import { opt, text } from '@/entities/codecs';
import { ItemDataLInformation } from '@/entities/list-items';

/** Titled sections of information cards. */
export const OrgCardLInformationPassMix = z.object({
  organismName: opt(text),
  items: opt(z.array(ItemDataLInformation)),
});
export type OrgCardLInformationPassMix = z.output<typeof OrgCardLInformationPassMix>;
