import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';

/** The operator lists how long codes are. Only the longest ones must be numbers. */
export function isMerchantCode(code: string): boolean {
  if (isBlank(code)) return false;
  const lengths = settings.listRegExpPayMerchant ?? [];
  if (!lengths.length) return true;
  return lengths.includes(code.length) && (code.length < Math.max(...lengths) || /^\d*$/.test(code));
}

/** No person's code looks like this: the server needn't be asked whose it is. */
export const isPlainMerchantCode = (code: string): boolean =>
  settings.listRegExpPayMerchant?.includes(code.length) === true && /^\d+$/.test(code);
