import type * as z from 'zod/mini';
import { initialsOf } from '@/core/names';
import type { ActionResponseDTO } from '@/entities/actions';
import type { MultipleTransferStatus } from '@/features/transfer/several/multiple-transfer';
import { money } from '../../kit/formats';
import { type Call, endpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { booksOf } from '../../operator/books';
import { homeButtons } from '../../operator/payments';
import { FEES, recap } from '../../operator/recaps';
import { page, price } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';
import { SEVERAL, send, TRANSFER_ICON, transferOf, YOU_SEND } from './transfers';

const NOT_THESE: Said = {
  fr: 'Choisissez un à cinq clients Brivon Money.',
  en: 'Please choose one to five Brivon Money customers.',
  ar: 'اختر من واحد إلى خمسة من عملاء Brivon Money.',
};

function transfersOf(call: Call) {
  const { receiversList } = call.body;
  const list: { phone?: string }[] = Array.isArray(receiversList) ? receiversList : [];
  const transfers = list.map(({ phone }) => transferOf(call, phone));
  if (!list.length || list.length > 5 || transfers.some(({ receiver }) => receiver.type !== 'BM'))
    refuse(400, 'RECEIVERS_REFUSED', call.say(NOT_THESE));
  return transfers;
}

recap(SEVERAL, (call) => {
  const transfers = transfersOf(call);
  const { receiversList, amount, withTax } = call.body;
  const fee = transfers.reduce((sum, transfer) => sum + transfer.fee, 0);
  const line = (title: string, francs: number) => ({ title, subTitle1: `${money(francs)} FCFA` });
  return {
    sectionTitle: call.say(YOU_SEND),
    title: call.say({ fr: 'Plusieurs personnes', en: 'Several people', ar: 'عدة أشخاص' }),
    thumbnail: TRANSFER_ICON,
    amount: transfers.reduce((sum, transfer) => sum + transfer.amount, 0),
    fee,
    items: [
      ...transfers.map(({ receiver, amount }) => line(receiver.name, amount)),
      line(call.say(FEES), fee),
    ],
    paidOn: page('/MultipleTransferStatusPagePath', 'MULTIPLE_TRANSFER_STATUS', {
      body: { receiversList, amount, withTax },
      action: { body: { actionName: 'MONEY_TRANSFER' } },
    }),
  };
});

/** Pays nobody: it hands out one action for each recipient, with the code that it has checked. */
screen('MULTIPLE_TRANSFER_STATUS', {
  data: (call): z.input<typeof MultipleTransferStatus> => {
    checkSecretCode(call as SignedIn);
    const { screenName, receiversList, ...request } = call.body;
    return {
      currency: 'FCFA',
      actionsList: transfersOf(call).map(({ receiver: { msisdn, name, number }, amount, fee }) => ({
        phoneNumber: msisdn,
        title: name,
        subTitle: number,
        amount: price(money(amount)),
        fees: price(money(fee)),
        status: '',
        thumbnail: { value: initialsOf(name) },
        actionName: SEVERAL,
        action: { path: '/wallet/transfer-multiple', body: { ...request, otherMsisdn: msisdn } },
      })),
      ...homeButtons(call),
    };
  },
});

endpoint('/wallet/transfer-multiple', (call): z.input<typeof ActionResponseDTO> => {
  const answer = { ...send(call), actionName: SEVERAL };
  if (answer.showConfirmDialog) return answer;
  const itemId = booksOf(call.customer).entries[0]?.id;
  const destination = page('/MyTransactionReceipPagePath', 'TRANSACTION_RECEIPT', { itemId });
  return { ...answer, screenData: { ...answer.screenData, buttonPrimary: { destination } } };
});
