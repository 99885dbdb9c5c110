import type * as z from 'zod/mini';
import type { InternalRedirectionEntity } from '@/api/deeplinks';
import { endpoint, refuse, type Said } from '../../kit/kit';
import { openTo, page } from '../../samples/sample';

const UNREADABLE: Said = {
  fr: 'Ce code de paiement ne désigne personne.',
  en: 'This payment code doesn’t match any account.',
  ar: 'رمز الدفع هذا لا يخص أحدًا.',
};

/** An instant-payment code is a row of fields: two digits for its tag, two for its length, then its text. */
function fieldOf(code: string, tag: string): string | undefined {
  if (!/^\d{4}/.test(code)) return undefined;
  const end = 4 + Number(code.slice(2, 4));
  return code.startsWith(tag) ? code.slice(4, end) : fieldOf(code.slice(end), tag);
}

/** Instant payments go to the merchant in their code, with its amount; partners keep their own services. */
endpoint(
  '/wallet-qrcode-internal-redirection',
  ({ body, say }): z.input<typeof InternalRedirectionEntity> => {
    if (body.type !== 'PI') return { redirectionType: 'DEVOZE' };
    const code = String(body.qrCode);
    const merchantCode = fieldOf(fieldOf(code, '36') ?? '', '01') ?? refuse(404, 404, say(UNREADABLE));
    return {
      redirectionType: 'NATIVE',
      destinationModel: page('/BasicBottomSheetRouterPath', 'PAY_MERCHANT_SCAN_ENTER_AMOUNT', {
        ...openTo('WALLET'),
        typeDestination: 'bottomSheet',
        bottomSheetHeight: 'medium',
        typeScreen: 'inApp',
        amountDefault: fieldOf(code, '54'),
        body: { merchantCode },
      }),
    };
  },
);
