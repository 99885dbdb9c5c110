import type * as z from 'zod/mini';
import type { Price } from '@/entities/price';
import type { MoneyTransferDataPage } from '@/features/transfer/transfer-api';
import { money } from '../../kit/formats';
import { type Call, endpoint, type Json, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { behindCode, icon, openTo, page, price } from '../../samples/sample';
import { amountOf, LIMITS, recipientOf, sendingFeeOf, withdrawalFeeOf } from './recipients';

export type AmountPage = z.input<typeof MoneyTransferDataPage>;

export const SEVERAL = 'TRANSFER_MONEY_MULTIPLE';

/** What every page that asks for the amount of a transfer shows. */
export const amountPage = ({ min, max }: { min: number; max: number }): AmountPage => ({
  min: String(min),
  max: String(max),
  walletBalance: {
    price: price(''),
    action: {
      path: '/wallet/account-balance',
      body: { walletId: 'main' },
      destinationModel: behindCode(openTo('WALLET')),
    },
  },
  suggestions: [1_000, 2_000, 5_000, 10_000].map((amount) => price(money(amount))),
});

const toRecap = (body: Json) =>
  page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', { body: { amount: '', ...body } });

const REASONS: Said[] = [
  { fr: 'Soutien familial', en: 'Family support', ar: 'دعم عائلي' },
  { fr: 'Études', en: 'Studies', ar: 'الدراسة' },
  { fr: 'Santé', en: 'Health', ar: 'الصحة' },
];

function pageForOne(call: Call): AmountPage {
  const { type, msisdn, name, number, rates } = recipientOf(call, call.body.otherMsisdn);
  const next = { actionType: 'MONEY_TRANSFER', otherMsisdn: msisdn };
  return {
    ...amountPage(LIMITS[type]),
    type,
    subTitle: name === number ? number : `${name} · ${number}`,
    checkAmountEligibility: true,
    ...(rates
      ? {
          currency: ['FCFA'],
          receiverCurrency: Object.keys(rates),
          reasons: REASONS.map(call.say),
          destinationModel: toRecap({ ...next, reason: '', currency: '', receiver: {} }),
        }
      : { showToggle: type === 'BM', destinationModel: toRecap({ ...next, withTax: false }) }),
  };
}

screen('TRANSFER_MONEY_WALLET', {
  data: (call): AmountPage | z.input<typeof Price> => {
    const { withTax, amount, actionType } = call.body;
    if (withTax === true) return price(money(withdrawalFeeOf(amountOf(call, amount, LIMITS.BM))));
    if (actionType !== SEVERAL) return pageForOne(call);
    return {
      ...amountPage(LIMITS.BM),
      type: 'BM',
      showToggle: true,
      destinationModel: toRecap({ actionType, withTax: false, receiver: {} }),
    };
  },
});

const INCOMPLETE: Said = {
  fr: 'Indiquez la devise et le motif de ce transfert.',
  en: 'Please give the currency and the reason for this transfer.',
  ar: 'يرجى تحديد عملة هذا التحويل وسببه.',
};

export function transferOf(call: Call, number = call.body.otherMsisdn) {
  const { body, say } = call;
  const receiver = recipientOf(call, number);
  const amount = amountOf(call, body.amount, LIMITS[receiver.type]);
  const fee = sendingFeeOf(receiver, amount) + (body.withTax === true ? withdrawalFeeOf(amount) : 0);
  if (!receiver.rates) return { receiver, amount, fee };
  const currency = String(Object(body.receiver).currency);
  const rate = receiver.rates[currency];
  if (!rate || !body.reason) refuse(400, 'TRANSFER_INCOMPLETE', say(INCOMPLETE));
  return { receiver, amount, fee, paidOut: `${money(amount / rate)} ${currency}` };
}

export const YOU_SEND: Said = { fr: 'Vous envoyez à', en: 'You are sending to', ar: 'أنت ترسل إلى' };
export const TRANSFER_ICON = icon('atom_secondaryicon_transfer.svg');

recap('MONEY_TRANSFER', (call) => {
  const { receiver, amount, fee, paidOut } = transferOf(call);
  const { otherMsisdn, withTax, reason, receiver: abroad } = call.body;
  const how = paidOut
    ? call.say({ fr: `Recevra ${paidOut}`, en: `Will receive ${paidOut}`, ar: `سيستلم ${paidOut}` })
    : call.say({
        fr: 'Retrait en boutique, code reçu par SMS',
        en: 'Collect in a shop, code sent by SMS',
        ar: 'يُسحب من المتجر برمز يصل في رسالة',
      });
  return {
    sectionTitle: call.say(YOU_SEND),
    title: receiver.name,
    subTitle: receiver.type === 'BM' ? receiver.number : how,
    thumbnail: TRANSFER_ICON,
    amount,
    fee,
    action: {
      path: '/wallet/transfer',
      body: { otherMsisdn, amount: String(amount), withTax, reason, receiver: abroad },
    },
  };
});

const WALLET_FULL: Said = {
  fr: 'Le compte de ce destinataire a atteint son plafond.',
  en: 'This recipient’s account has reached its limit.',
  ar: 'بلغ حساب هذا المستلم حده الأقصى.',
};

const SENT: Said = { fr: 'Transfert envoyé', en: 'Money sent', ar: 'تحويل مُرسل' };

export function send(call: SignedIn) {
  const { receiver, amount, fee } = transferOf(call);
  if (receiver.isFull) refuse(400, 'BR_200_200-RECEIVER_LIMIT', call.say(WALLET_FULL));
  const answer = pay(call, {
    operation: 'MONEY_TRANSFER',
    title: SENT,
    counterpart: receiver.name,
    receiver: receiver.type === 'BM' ? receiver.msisdn : undefined,
    amount: -(amount + fee),
    fee,
  });
  return { ...answer, contacts: [receiver.msisdn] };
}

endpoint('/wallet/transfer', send);
