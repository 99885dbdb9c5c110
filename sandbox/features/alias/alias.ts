/*
 * Lets customers register aliases for their account and send money to the alias of somebody else.
 * A shared map from alias to owner's number links the two halves: creating an alias writes to it,
 * and a transfer looks its receiver up in it. A transfer passes from the form to a recap and then
 * to the endpoint that pays, and both of the latter work out receiver and amount through
 * `transferIn`. Paid transfers come back in the transactions screen, picked from the customer's
 * books by their operation name.
 */
import type * as z from 'zod/mini';
import type { ActionResponseDTO } from '@/entities/actions';
import type { EntityTransferAliasData } from '@/features/alias/transfer-page';
import { homeNumber } from '../../kit/formats';
import { endpoint, type Json, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { booksOf } from '../../operator/books';
import { forCustomers } from '../../operator/customer-blocks';
import { findOrAddCustomer, sharedSlice } from '../../operator/customers';
import { homeButtons, pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { icon, page } from '../../samples/sample';
import { amountIn } from '../line/lines';
import { checkSecretCode } from '../secret-code/secret-code';
import { COUNTRIES, DOCUMENTS, NATIONALITIES } from '../sign-up/reference-lists';
import { rowOf } from '../transactions/transactions';
import { tiles } from '../wallet/services';

/**
 * One name ties the steps together: the form sends it as `actionType`, the recap is registered
 * under it, the payment is booked with it and the history filters on it.
 */
const ALIAS_TRANSFER = 'ALIAS_TRANSFER';
/**
 * The form shows these limits and `transferIn` passes the same ones to `amountIn`, so both must
 * come from this constant.
 */
const RANGE = { min: 100, max: 500_000 };

/** Whose each alias is. */
const owners = sharedSlice(
  () =>
    new Map([
      ['yasmine@pi', '2250708080808'],
      ['0708080808', '2250708080808'],
    ]),
);

/** A number is an alias too. */
const readable = (alias: string): string => (/^\d+$/.test(alias) ? homeNumber(alias) : alias);

const MY_ALIASES: Said = { fr: 'Mes alias', en: 'My aliases', ar: 'أسمائي المستعارة' };

export const aliasService = page('/ServicePiConnectPagePath', 'PI_SERVICE');

// The aliases line is found by scanning the whole map for the customer's number, since the map is
// keyed by alias. With no match the joined text is empty, and the fallback wording takes its
// place.
screen('PI_SERVICE', {
  blocks: {
    aliases: {
      organismName: 'org_content_text_l',
      data: forCustomers(({ customer, say }) => ({
        title: say(MY_ALIASES),
        subTitle:
          [...owners()]
            .flatMap(([alias, owner]) => (owner === customer.msisdn ? readable(alias) : []))
            .join(' · ') || say({ fr: 'Aucun pour le moment', en: 'None yet', ar: 'لا يوجد بعد' }),
        thumbnail: icon('atom_specialicon_userbadge.svg'),
      })),
    },
    actions: tiles([
      [
        { fr: 'Créer un alias', en: 'Create an alias', ar: 'إنشاء اسم مستعار' },
        'userbadge',
        page('/ServicePiPagePath', 'PI_ALIAS'),
      ],
      [
        { fr: 'Envoyer à un alias', en: 'Send to an alias', ar: 'إرسال إلى اسم مستعار' },
        'transfer',
        page('/TransferMoneyPiPagePath', 'PI_TRANSFER'),
      ],
      [
        { fr: 'Dernières opérations', en: 'Recent transactions', ar: 'آخر العمليات' },
        'subscriptionpass',
        page('/ListTransactionPiPagePath', 'PI_TRANSACTIONS'),
      ],
    ]),
  },
});

screen('PI_TRANSACTIONS', {
  blocks: {
    transfers: {
      organismName: 'org_list_card_l_history',
      data: forCustomers((call) => {
        const entries = booksOf(call.customer).entries.filter(
          ({ operation }) => operation === ALIAS_TRANSFER,
        );
        if (entries.length) return { items: entries.map(rowOf(call)) };
        // With no transfers the answer names another organism and carries a title and picture
        // instead of `items`.
        return {
          organismName: 'org_empty',
          title: call.say({
            fr: 'Aucune opération',
            en: 'No transactions yet',
            ar: 'لا توجد عمليات بعد',
          }),
          thumbnail: icon('org_illustration_empty_space.svg'),
        };
      }),
    },
  },
});

// The path and the `request` wrapper must agree with the endpoint that creates aliases, which
// reads its fields from `body.request`.
screen('PI_ALIAS', { data: () => ({ path: '/pi/aliases', body: { request: { channel: 'APP' } } }) });

const INCOMPLETE: Said = {
  fr: 'Vos informations d’identité sont incomplètes.',
  en: 'Your identity details are incomplete.',
  ar: 'بيانات هويتك غير مكتملة.',
};
const TAKEN: Said = {
  fr: 'Vous avez déjà cet alias.',
  en: 'You already have this alias.',
  ar: 'لديك هذا الاسم المستعار بالفعل.',
};

/** A document's type comes as its code, or as its label. */
const isComplete = (request: Json) =>
  ['PHONE', 'ADDRESS'].includes(String(request.aliasType)) &&
  Object.hasOwn(NATIONALITIES, String(request.nationality)) &&
  Object.hasOwn(COUNTRIES, String(request.countryOfResidence)) &&
  Object.entries(DOCUMENTS).some(([id, { label }]) =>
    [id, ...Object.values(label)].includes(String(request.identificationDocType)),
  ) &&
  String(request.identificationDocNum ?? '').trim() !== '';

endpoint('/pi/aliases', (call): z.input<typeof ActionResponseDTO> => {
  const { customer, say } = call;
  // `Object` turns a missing request into an empty object, so it ends in the INCOMPLETE refusal
  // instead of an error on reading its fields.
  const request: Json = Object(call.body.request);
  if (request.aliasType === 'PHONE') checkSecretCode(call);
  if (!isComplete(request)) refuse(400, 'INCOMPLETE', say(INCOMPLETE));
  // The spaces must go because this number can become a key of the map, and `transferIn` strips
  // spaces before it looks a key up.
  const number = homeNumber(customer.msisdn).replaceAll(' ', '');
  const name = customer.firstName.toLowerCase() || 'pi';
  // A phone alias is the number itself. Otherwise, a customer called Awa whose number ends in 1234
  // gets awa1234@pi, and one without a first name gets pi1234@pi.
  const alias = request.aliasType === 'PHONE' ? number : `${name}${number.slice(-4)}@pi`;
  // Without this test, `set` would replace the owner of an alias that is already registered.
  if (owners().has(alias)) refuse(400, 'ALIAS_TAKEN', say(TAKEN));
  owners().set(alias, customer.msisdn);
  return {
    subscriptionStatus: 'SUCCESS',
    destinationModel: page('/SubscriptionSuccessPage'),
    screenData: {
      title: say({ fr: 'Alias créé', en: 'Alias created', ar: 'تم إنشاء الاسم المستعار' }),
      subtitle: readable(alias),
      buttonPrimary: homeButtons(call).buttonPrimary,
    },
  };
});

// The limits leave as strings, 100 becoming '100', while the check on the server uses the numbers.
screen('PI_TRANSFER', {
  data: (): z.input<typeof EntityTransferAliasData> => ({
    destination: page('/RecapSubscriptionPage', 'TRANSACTION_RECAP', {
      body: { actionType: ALIAS_TRANSFER },
    }),
    range: { min: String(RANGE.min), max: String(RANGE.max), unit: 'FCFA' },
  }),
});

const UNKNOWN: Said = {
  fr: 'Personne d’autre n’a enregistré cet alias.',
  en: 'Nobody else has registered this alias.',
  ar: 'لم يسجّل أحد غيرك هذا الاسم المستعار.',
};
const TRANSFER: Said = { fr: 'Transfert Pi', en: 'Pi transfer', ar: 'تحويل Pi' };

/**
 * Brings what was typed to the form of the map's keys: '+225 07 08 08 08 08' becomes '0708080808'.
 * An unknown alias and the customer's own one get the same refusal, before the amount is looked
 * at.
 */
function transferIn(call: SignedIn) {
  const alias = String(call.body.alias).replaceAll(' ', '').toLowerCase().replace('+225', '');
  const receiver = owners().get(alias);
  if (!receiver || receiver === call.customer.msisdn) refuse(400, 'UNKNOWN_ALIAS', call.say(UNKNOWN));
  return { alias, receiver, amount: amountIn(call, RANGE) };
}

recap(ALIAS_TRANSFER, (call) => {
  // The confirm action sends on the cleaned alias and the checked amount, not the text as typed.
  const { alias, receiver, amount } = transferIn(call);
  const { firstName, lastName } = findOrAddCustomer(receiver);
  const { purpose } = call.body;
  return {
    sectionTitle: call.say(TRANSFER),
    title: `${firstName} ${lastName}`.trim() || alias,
    subTitle: [readable(alias), purpose].filter(Boolean).join(' · '),
    thumbnail: icon('atom_specialicon_transfer.svg'),
    amount,
    fee: 0,
    action: { path: '/pi/transfers', body: { alias, amount, purpose } },
  };
});

endpoint('/pi/transfers', (call) => {
  // The alias and amount arrive in a new request, so they are resolved and checked again; nothing
  // is remembered from the recap.
  const { alias, receiver, amount } = transferIn(call);
  // Money that leaves is negative: sending 5,000 is booked as -5,000. The zero fee has to match
  // the one that the recap shows.
  return pay(call, {
    operation: ALIAS_TRANSFER,
    title: TRANSFER,
    counterpart: readable(alias),
    receiver,
    amount: -amount,
    fee: 0,
  });
});
