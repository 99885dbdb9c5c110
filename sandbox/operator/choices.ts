/*
 * Registers two screens of cards to pick from and exports, for each, the function with which other
 * code declares its cards for an action type. The declared cards are read when the block's `data`
 * runs for a call, so they can depend on that call.
 */
import type * as z from 'zod/mini';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import { byActionType } from '../kit/action-types';
import { type Block, screen } from '../kit/kit';

type Cards = NonNullable<z.input<typeof OrgCardCover>['items']>;

function choiceScreen(screenName: string, block: Omit<Block, 'data'>, above: Record<string, Block> = {}) {
  const { declare, shownFor } = byActionType<Cards>(screenName);
  const choices: Block = { ...block, data: (call) => ({ items: shownFor(call) }) };
  // `choices` is written after `above`, so a block of that name in `above` would be replaced.
  screen(screenName, { blocks: { ...above, choices } });
  return declare;
}

const passNews: Block = {
  organismName: 'org_description',
  // Any other action, `TOP_UP` for instance, gets undefined and so no note about when a pass
  // begins.
  data: ({ body, say }) =>
    body.actionType === 'BUY_PASS'
      ? {
          description: say({
            fr: 'Un pass commence dès son achat.',
            en: 'A pass begins as soon as it is bought.',
            ar: 'تبدأ الباقة فور شرائها.',
          }),
        }
      : undefined,
};

/** Whom a purchase can be for: `contactChoice('TOP_UP', (call) => [myNumber, anotherNumber])`. */
export const contactChoice = choiceScreen(
  'CONTACT_CHOICE',
  {
    organismName: 'org_card_content_selection_list',
    sectionTitle: { fr: 'Pour qui ?', en: 'For whom?', ar: 'لمن؟' },
  },
  { passNews },
);

/** How a purchase can be paid, each way with its destination: `paymentMethodChoice('BUY_PASS', (call) => [wallet])`. */
export const paymentMethodChoice = choiceScreen('PAYMENT_METHOD_CHOICE', {
  organismName: 'org_card_description_datapass',
  sectionTitle: { fr: 'Comment payer ?', en: 'How will you pay?', ar: 'كيف تريد الدفع؟' },
});
