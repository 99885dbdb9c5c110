import { expect, test } from 'vitest';
import type { ActionResponseDTO } from '@/entities/actions';
import { meaningOf } from './meaning';

const to = (routeName: string, more: ActionResponseDTO = {}): ActionResponseDTO => ({
  destination: { routeName },
  ...more,
});
const words = { title: 'Transfer' };

test.each<[string, ActionResponseDTO, ReturnType<typeof meaningOf>]>([
  ['the page of every success', to('SubscriptionSuccessPage'), 'done'],
  ['that page, and an odd status', to('/SubscriptionSuccessPage', { subscriptionStatus: '' }), 'done'],
  ['a confirmation', { subscriptionStatus: 'CONFIRMED', screenData: words }, 'done'],
  [
    'a block, whatever the page',
    to('/TransactionStatusPagePath', { subscriptionStatus: 'BLOCKED' }),
    'refused',
  ],
  ['the page of every refusal', to('/SubscriptionFailedPage', { screenData: words }), 'refused'],
  ['words for a refusal alone', { screenDataFailure: words }, 'refused'],
  [
    'a web page, whatever the status',
    to('/InAppWebViewPage', { subscriptionStatus: 'SUCCESS' }),
    'elsewhere',
  ],
  ['mere words', { screenData: words }, 'unknown'],
  ['another page', to('/TransactionStatusPagePath', { screenDataFailure: words }), 'unknown'],
  ['nothing', {}, 'unknown'],
])('what an answer means that has %s', (_, answer, meaning) => {
  expect(meaningOf(answer)).toBe(meaning);
});
