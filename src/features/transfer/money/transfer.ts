import { read } from '@/api/post';
import type { Outcome } from '@/core/failures';
import { isBlank } from '@/core/text';
import { isMap, type JsonMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { getDataPageMoneyTransfer, MoneyTransferDataPage } from '../transfer-api';

export type ContactInfo = { msisdn?: string; name?: string };

/** All that is settled before the amount is asked for. */
export interface Transfer {
  page: MoneyTransferDataPage;
  /** The request of the step after the amount, so far. */
  body: JsonMap;
  /** Absent for several recipients, and between own wallets. */
  contactInfo?: ContactInfo;
  isInterAccount?: boolean;
  senderWalletId?: string;
}

/** The server's body says what it wants to hear: a key that it lacks is never added. */
export const updateBody = (body: JsonMap, choices: JsonMap): JsonMap => ({
  ...body,
  ...Object.fromEntries(Object.entries(choices).filter(([key, value]) => key in body && value !== undefined)),
});

export const receiverOf = ({ msisdn, name }: ContactInfo = {}, currency: string) => ({
  msisdn: msisdn ?? null,
  name: name ?? null,
  country: null,
  currency,
});

export function withReceivers({ receiver, ...body }: JsonMap, receiversList: unknown): JsonMap {
  return { ...body, receiversList };
}

/** Asks the server about a transfer to the one in `itemId` and `title`, or to those in the body's "receiversList". */
export async function loadTransfer(args: ArgumentsDataScreen): Promise<Outcome<Transfer>> {
  const { entityType, itemId: msisdn, title: name, body: request = {} } = args;
  const contactInfo = entityType === 'TRANSFER_MULTIPLE' ? undefined : { msisdn, name };
  return (await getDataPageMoneyTransfer(request)).map((page) => {
    let body = page.destinationModel?.body ?? {};
    if (body.actionType === 'TRANSFER_MONEY_MULTIPLE')
      body = withReceivers(body, request.receiversList ?? null);
    const [only, another] = page.receiverCurrency ?? [];
    if (contactInfo && only !== undefined && another === undefined) {
      const choices = { receiver: receiverOf(contactInfo, only), currency: page.currency?.[0] };
      body = { receiver: null, ...updateBody(body, choices) };
    }
    return { page, body, contactInfo };
  });
}

/** Between own wallets the destination brings the whole page, with the next step laid flat under "body". */
export function readInterAccount(data: JsonMap): Outcome<Transfer> {
  const { routeName, ...body } = isMap(data.body) ? data.body : {};
  return read(MoneyTransferDataPage, data).andThen((page) =>
    read(DestinationModel, data.body ?? {}).map((destinationModel) => ({
      page: { ...page, destinationModel },
      body,
      isInterAccount: true,
    })),
  );
}

/** What the steps of one transfer share. */
export class MoneyTransferFlow {
  /** The operation whose recent recipients are offered. */
  readonly actionName?: string;
  /** The number and the amount of a link or a scanned code. */
  readonly transfertMsisdn?: string;
  readonly amountDefault?: string;
  /** That number is checked without a tap only once, or nobody could change it. */
  isNumberChecked = false;

  constructor({ body, transfertMsisdn, amountDefault }: ArgumentsDataScreen) {
    this.actionName = typeof body?.actionType === 'string' ? body.actionType : undefined;
    this.transfertMsisdn = isBlank(transfertMsisdn) ? undefined : transfertMsisdn;
    this.amountDefault = amountDefault;
  }
}
