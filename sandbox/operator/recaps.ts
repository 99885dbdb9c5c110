import type * as z from 'zod/mini';
import type { OrgRecapEntity } from '@/organisms/transactions/recap/record';
import type { OrgConfirmPaymentEntity } from '@/payments/confirm-record';
import { byActionType } from '../kit/action-types';
import { money } from '../kit/formats';
import { type Call, type Said, type SignedIn, screen } from '../kit/kit';
import { openTo, price } from '../samples/sample';
import { forms } from './forms';
import { walletAccess } from './wallet-access';

type Card = NonNullable<z.input<typeof OrgRecapEntity>['items']>[number];
type Confirm = z.input<typeof OrgConfirmPaymentEntity>;

/** Whom a payment goes to, in whole francs, and what its confirmation posts. `items` and `footer` replace the sums. */
interface Recap extends Pick<Card, 'sectionTitle' | 'title' | 'subTitle' | 'thumbnail' | 'items' | 'footer'> {
  amount: number;
  fee: number;
  action?: Confirm['action'];
  /** In place of `action`: the page that is opened with the code, and pays. */
  paidOn?: Confirm['destinationModel'];
  /** The code is typed on the code page, under this text, instead of on the keypad. */
  codePage?: string;
  /** Nothing leaves the wallet or the line, so no code is asked for. Says what the sum is. */
  withoutCode?: string;
  /** What pays, if not Brivon Money. */
  pocket?: string;
}

const { declare, shownFor: recapOf } = byActionType<Recap>('TRANSACTION_RECAP');

/** What the last page before a payment shows for the `actionType` in its body: `recap('PAY_MERCHANT', (call) => …)`. */
export const recap = declare;

const PAID_WITH: Said = { fr: 'Payé avec', en: 'Paid with', ar: 'الدفع عبر' };
const AMOUNT: Said = { fr: 'Montant', en: 'Amount', ar: 'المبلغ' };
export const FEES: Said = { fr: 'Frais', en: 'Fees', ar: 'الرسوم' };
const TOTAL: Said = { fr: 'Total à payer', en: 'Total to pay', ar: 'المبلغ الإجمالي' };

function card(call: Call): Card {
  const { amount, fee, action, paidOn, codePage, withoutCode, pocket, items, ...receiver } = recapOf(call);
  const line = (title: Said, value: string) => ({ title: call.say(title), subTitle1: value });
  const sums = [line(AMOUNT, `${money(amount)} FCFA`), line(FEES, `${money(fee)} FCFA`)];
  return {
    items: [...(withoutCode ? [] : [line(PAID_WITH, pocket ?? 'Brivon Money')]), ...(items ?? sums)],
    footer: { label: withoutCode ?? call.say(TOTAL), price: price(money(amount + fee)) },
    ...receiver,
  };
}

function onCodePage(call: Call): Confirm['destinationModel'] {
  const description = recapOf(call).codePage;
  const subTitle = call.say({
    fr: 'Confirmez avec votre code',
    en: 'Confirm with your code',
    ar: 'أكّد برمزك',
  });
  return description ? { otpValidation: 'true', body: { subTitle, description } } : {};
}

/** Every payment asks for the code anew. */
const confirm = (call: SignedIn): Confirm => ({
  enableConfirm: 'true',
  labelButton: call.say({ fr: 'Confirmer', en: 'Confirm', ar: 'تأكيد' }),
  goToDestination: recapOf(call).paidOn && 'true',
  destinationModel: {
    ...recapOf(call).paidOn,
    ...openTo('WALLET'),
    ...onCodePage(call),
    pin_pad: {
      isWallet: recapOf(call).withoutCode ? 'false' : 'true',
      mode: 'WRITE',
      accessWallet: Boolean(call.customer.secretCode),
      blocked: walletAccess(call.customer).blocked,
    },
  },
  action: recapOf(call).action,
});

screen('TRANSACTION_RECAP', {
  forms,
  title: { fr: 'Récapitulatif', en: 'Summary', ar: 'الملخص' },
  blocks: { recap: { organismName: 'org_recap', data: (call) => ({ items: [card(call)] }) } },
  footer: {
    confirm: { organismName: 'org_sticked_buttons', data: (call) => confirm(call as SignedIn) },
  },
});
