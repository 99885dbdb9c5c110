/*
 * Lets features register, by action type, what the page before a payment shows, then serves that
 * page from the registry. A recap has to be registered before a call with its action type arrives.
 */
import type * as z from 'zod';
import type { OrgRecapEntity } from '@/organisms/recap/record';
import type { OrgConfirmPaymentEntity } from '@/organisms/sticked-buttons/record';
import { type Call, type Customer, type Json, refuse, screen } from './kit';

type SignedIn = Call & { customer: Customer };

interface Recap {
  items: z.input<typeof OrgRecapEntity>['items'];
  confirm: z.input<typeof OrgConfirmPaymentEntity>;
}

const recaps = new Map<string, (call: SignedIn) => Recap>();

/** What the page before a payment shows for the `actionType` in its body: `recap('PAY_MERCHANT', (call) => …)`. */
export function recap(actionType: string, show: (call: SignedIn) => Recap): void {
  // A second declaration would silently replace the first in the map, so it stops with an error
  // instead.
  if (recaps.has(actionType)) throw new Error(`the recap of ${actionType} is declared twice`);
  recaps.set(actionType, show);
}

function recapOf(call: Call): Recap {
  const show = recaps.get(String(call.body.actionType));
  // `refuse` must not return, or the last line would call undefined. A body without an
  // `actionType` ends here too, looked up as 'undefined'.
  if (!show)
    refuse(400, 400, call.say({ fr: 'Action inconnue.', en: 'Unknown action.', ar: 'إجراء غير معروف.' }));
  return show(call as SignedIn);
}

// Block and footer each call `recapOf`, so `show` runs once for either and should give the same
// answer both times.
screen('TRANSACTION_RECAP', {
  title: { fr: 'Récapitulatif', en: 'Summary', ar: 'الملخص' },
  blocks: { recap: { organismName: 'org_recap', data: (call) => ({ items: recapOf(call).items }) } },
  footer: { confirm: { organismName: 'org_sticked_buttons', data: (call) => recapOf(call).confirm as Json } },
});
