import { formatAmount } from '@/l10n/amounts';
import { readable } from './readable';

/** An amount with its currency, kept in reading order inside a text of either direction. */
export const Money = ({ value, currency }: { value?: number | string; currency?: string }) => (
  <bdi>{readable(formatAmount(value, currency))}</bdi>
);
