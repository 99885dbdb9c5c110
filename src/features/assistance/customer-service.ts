import * as z from 'zod/mini';
import { globalSettings } from '@/api/global-settings';
import { read } from '@/api/post';
import { callPhoneNumber, openLink, sendEmail } from '@/core/open-link';
import { isBlank } from '@/core/text';
import { lenientEnum, opt, rows, text } from '@/entities/codecs';
import { Thumbnail } from '@/entities/thumbnail';

const ActionCustomerServices = z.object({
  actionType: opt(lenientEnum(['CALL', 'MAIL', 'URL', 'PUBLIC', ''], '')),
  /** Its label. */
  key: opt(text),
  /** The number, or the address of the mailbox or page. */
  value: opt(text),
  thumbnail: opt(Thumbnail),
  emailSubject: opt(text),
  /** How an e-mail begins. */
  description: opt(text),
});
export type ActionCustomerServices = z.output<typeof ActionCustomerServices>;

const CustomerServiceEntity = z.object({
  actions: opt(z.array(ActionCustomerServices)),
  description: opt(text),
  title: opt(text),
  type: opt(lenientEnum(['PUBLIC', 'BUSINESS', 'BRIVON_MONEY'], 'PUBLIC')),
});
export type CustomerServiceEntity = z.output<typeof CustomerServiceEntity>;

const Services = z.object({ customerService: rows(CustomerServiceEntity) });

export const getCustomerServices = async ({ useCache }: { useCache: boolean }) =>
  (await globalSettings(useCache))
    .andThen((all) => read(Services, all))
    .map(({ customerService }) => customerService);

/** Calls, writes or opens the page. `signature` ends an e-mail. */
export function contact(action: ActionCustomerServices, signature = ''): void {
  const { actionType, value, description = '', emailSubject = '' } = action;
  if (isBlank(value)) return;
  if (actionType === 'CALL') callPhoneNumber(value);
  if (actionType === 'MAIL') sendEmail(value, description + signature, emailSubject);
  if (actionType === 'URL') openLink(value);
}
