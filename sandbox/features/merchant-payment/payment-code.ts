import { randomInt } from 'node:crypto';
import type * as z from 'zod/mini';
import type { GenerateQrCodeEntity } from '@/payments/payment-code/payment-code';
import { type Customer, endpoint } from '../../kit/kit';

/** Twice as long as the app keeps one on the screen. */
const LIFETIME = 60_000;

const codes = new Map<string, { customer: Customer; expires: number }>();

/** Who is paid by whoever scans this; nobody once the code is old. */
export function ownerOfCode(scanned: string): { customer: Customer; expires: number } | undefined {
  const found = codes.get(scanned.split('|')[0] ?? '');
  return found && found.expires > Date.now() ? found : undefined;
}

endpoint('/resolve-qrcode', ({ customer }): z.input<typeof GenerateQrCodeEntity> => {
  for (const [code, { expires }] of codes) if (expires < Date.now()) codes.delete(code);
  const code = `BM${randomInt(1e12, 1e13)}`;
  const expires = Date.now() + LIFETIME;
  codes.set(code, { customer, expires });
  const expiryAt = new Date(expires).toISOString();
  return { generatedQr: `${code}|${expiryAt}`, expiryAt };
});
