import * as z from 'zod/mini';
import { post } from '@/api/post';
import { session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { isBlank } from '@/core/text';
import { intFromString, isMap, type JsonMap, opt, text } from '@/entities/codecs';

export const GenerateQrCodeEntity = z.object({ generatedQr: opt(text), expiryAt: opt(text) });

interface State {
  /** What a merchant scans to be paid by this customer; empty while there is none. */
  code: string;
  status: 'loading' | 'ready' | 'failed';
}

/** The customer's own payment code. It is good for a short time only, so it is renewed as long as it is seen. */
export class PaymentCode extends Cubit<State> {
  #askedAt = Number.NEGATIVE_INFINITY;
  #isAsking = false;

  /** `asksAgain` also where there was no code to be had. Without it the customer asks for it again. */
  constructor(
    private readonly body: JsonMap = {},
    private readonly asksAgain = false,
  ) {
    super({ code: '', status: 'loading' });
  }

  renew = async (): Promise<void> => {
    if (this.#isAsking) return;
    this.#isAsking = true;
    this.#askedAt = Date.now();
    if (!this.state.code) this.emit({ status: 'loading' });
    const answer = await post(GenerateQrCodeEntity, '/resolve-qrcode', this.body);
    this.#isAsking = false;
    // Without an answer, the code that is there may still serve.
    const code = answer.match(
      ({ generatedQr = '' }) => sound(generatedQr),
      () => this.state.code,
    );
    this.emit({ code, status: code ? 'ready' : 'failed' });
  };

  /** Call it when the code comes into sight, and its answer when the code leaves it. */
  keepFresh = (): (() => void) => {
    const period = 1000 * renewalPeriod();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = () => {
      const age = Date.now() - this.#askedAt;
      const isOld = age >= (period || Number.POSITIVE_INFINITY);
      if (isOld && (this.asksAgain || this.state.code || age === Number.POSITIVE_INFINITY)) void this.renew();
      if (period > 0) timer = setTimeout(look, isOld ? period : period - age);
    };
    look();
    return () => {
      clearTimeout(timer);
      // Whoever comes back to the app finds a new one.
      if (document.visibilityState === 'hidden') this.#askedAt = Number.NEGATIVE_INFINITY;
    };
  };
}

/** The code proper stands before the first bar. */
const sound = (generatedQr: string) => (isBlank(generatedQr.split('|')[0]) ? '' : generatedQr);

/** In seconds, as the server sets it; 0 is never. */
function renewalPeriod(): number {
  const config = session.globalSettings?.config;
  const period = isMap(config) ? (config.refresh_my_qr_code_bm ?? '') : '';
  return period === '' ? 15 : (intFromString(period) ?? 0);
}
