import type * as z from 'zod/mini';
import { feeOf } from '@/entities/fees';
import type { VerifyTransferEligibility } from '@/entities/verifications';
import type { OrgContentTextLEntity } from '@/organisms/lists/text-row/record';
import type { OrgTopUpEntity } from '@/organisms/transactions/top-up/record';
import { homeNumber, money } from '../../kit/formats';
import { endpoint, publicEndpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { CREDIT_SENT, lineOf, note } from '../../operator/line';
import { recap } from '../../operator/recaps';
import { icon, page, price } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';
import { amountIn, beneficiaryOf, done, LINE_CREDIT, recapPage, spendCredit } from './lines';

const LIMITS = { min: 100, max: 10_000 };

/** Small amounts cost nothing. */
const fees = {
  intervals: [
    { min_amount: 201, max_amount: 1_000, fees_amount: 25 },
    { min_amount: 1_001, max_amount: 10_000, fees_amount: 50 },
  ],
};

const feeFor = (amount: number) => feeOf(fees, String(amount)) ?? 0;

const OWN_LINE: Said = {
  fr: 'Choisissez un autre numéro que le vôtre.',
  en: 'Choose a number other than your own.',
  ar: 'اختر رقمًا غير رقمك.',
};

function receiverOf(call: SignedIn) {
  const receiver = beneficiaryOf(call);
  return receiver === call.customer ? refuse(400, 'OWN_LINE', call.say(OWN_LINE)) : receiver;
}

screen('CREDIT_TRANSFER_CONTACT', {
  blocks: {
    contacts: {
      organismName: 'org_list_contact',
      data: () => ({ destinationModel: page('/MoneyTransfertAmountChoicePath', 'CREDIT_TRANSFER_AMOUNT') }),
    },
  },
});

screen('CREDIT_TRANSFER_AMOUNT', {
  blocks: {
    receiver: {
      organismName: 'org_content_text_l_button',
      data: forCustomers(
        (call): z.input<typeof OrgContentTextLEntity> => ({
          title: String(call.body.username ?? ''),
          subTitle: homeNumber(receiverOf(call).msisdn),
          thumbnail: icon('atom_secondaryicon_call.svg'),
          labelButton: call.say({ fr: 'Modifier', en: 'Change', ar: 'تغيير' }),
          buttonDestination: { routeName: '/MoneyTransferSelectContactPagePath', popUntilRoot: true },
        }),
      ),
    },
    amount: {
      organismName: 'org_topup',
      data: forCustomers((call): z.input<typeof OrgTopUpEntity> => {
        const credit = `${money(lineOf(call.customer).credit).replaceAll(' ', '\u00a0')}`;
        return {
          title: call.say({
            fr: `Ligne principale : ${credit} FCFA`,
            en: `Main line: ${credit} FCFA`,
            ar: `الخط الرئيسي: ${credit} FCFA`,
          }),
          input: { subTitle: 'FCFA' },
          description: call.say({
            fr: 'Veuillez saisir un montant entre 100 FCFA et 10 000 FCFA',
            en: 'Please enter an amount between 100 FCFA and 10 000 FCFA',
            ar: 'الرجاء إدخال مبلغ بين 100 FCFA و10 000 FCFA',
          }),
          ...LIMITS,
          fees,
          items: [200, 500, 1_000, 2_000].map((francs) => ({ price: price(money(francs)) })),
          destination: recapPage({ actionType: 'CREDIT_TRANSFER', otherMsisdn: receiverOf(call).msisdn }),
        };
      }),
    },
  },
});

publicEndpoint('/transfer-eligibility', (call): z.input<typeof VerifyTransferEligibility> => {
  const { customer, body } = call;
  if (body.type !== 'VOICE') refuse(400, 400);
  const amount = amountIn(call, LIMITS);
  return {
    transferAllowed: Boolean(customer?.hasLine && lineOf(customer).credit >= amount + feeFor(amount)),
  };
});

recap('CREDIT_TRANSFER', (call) => {
  const amount = amountIn(call, LIMITS);
  const otherMsisdn = receiverOf(call).msisdn;
  // The fee that the customer was shown must be the one that is taken.
  if (Number(call.body.taxAmount ?? 0) !== feeFor(amount)) refuse(400, 'FEE_DIFFERS');
  return {
    sectionTitle: call.say({
      fr: 'Vous envoyez du crédit',
      en: 'You are sending credit',
      ar: 'أنت ترسل رصيدًا',
    }),
    title: call.say({ fr: 'Ligne Brivon', en: 'Brivon line', ar: 'خط Brivon' }),
    subTitle: homeNumber(otherMsisdn),
    thumbnail: icon('atom_specialicon_transfer.svg'),
    amount,
    fee: feeFor(amount),
    pocket: call.say(LINE_CREDIT),
    codePage: call.say({
      fr: 'Votre code secret protège le crédit de votre ligne.',
      en: 'Your secret code protects your line’s credit.',
      ar: 'رمزك السري يحمي رصيد خطك.',
    }),
    action: { path: '/line/transfer', body: { otherMsisdn, amount: String(amount) } },
  };
});

const RECEIVED: Said = { fr: 'Crédit reçu', en: 'Credit received', ar: 'رصيد مُستلم' };

endpoint('/line/transfer', (call) => {
  const amount = amountIn(call, LIMITS);
  const receiver = receiverOf(call);
  const cost = amount + feeFor(amount);
  checkSecretCode(call);
  spendCredit(call, cost);
  note(lineOf(call.customer), { kind: 'TRANSFER', title: CREDIT_SENT, amount: -cost });
  lineOf(receiver).credit += amount;
  note(lineOf(receiver), { kind: 'TRANSFER', title: RECEIVED, amount });
  return done(call, 'CREDIT_TRANSFER', { title: CREDIT_SENT, msisdn: receiver.msisdn, francs: amount });
});
