import type * as z from 'zod/mini';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import { byActionType } from '../kit/action-types';
import { type Block, screen } from '../kit/kit';

type Cards = NonNullable<z.input<typeof OrgCardCover>['items']>;

function choiceScreen(screenName: string, block: Omit<Block, 'data'>) {
  const { declare, shownFor } = byActionType<Cards>(screenName);
  screen(screenName, { blocks: { choices: { ...block, data: (call) => ({ items: shownFor(call) }) } } });
  return declare;
}

/** Whom a purchase can be for: `contactChoice('TOP_UP', (call) => [myNumber, anotherNumber])`. */
export const contactChoice = choiceScreen('CONTACT_CHOICE', {
  organismName: 'org_card_content_selection_list',
  sectionTitle: { fr: 'Pour qui ?', en: 'For whom?', ar: 'لمن؟' },
});

/** How a purchase can be paid, each way with its destination: `paymentMethodChoice('BUY_PASS', (call) => [wallet])`. */
export const paymentMethodChoice = choiceScreen('PAYMENT_METHOD_CHOICE', {
  organismName: 'org_card_description_datapass',
  sectionTitle: { fr: 'Comment payer ?', en: 'How will you pay?', ar: 'كيف تريد الدفع؟' },
});
