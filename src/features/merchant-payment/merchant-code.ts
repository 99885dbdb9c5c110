import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';

/** The operator lists how long codes are. Only the longest ones must be numbers. */
export function isMerchantCode(code: string): boolean {
  if (isBlank(code)) return false;
  const lengths = settings.listRegExpPayMerchant ?? [];
  if (!lengths.length) return true;
  return lengths.includes(code.length) && (code.length < Math.max(...lengths) || /^\d*$/.test(code));
}
