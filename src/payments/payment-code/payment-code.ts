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
  #asked = 0;
  /** The newest request that has brought an answer. */
  #answered = 0;

  constructor(private readonly body: JsonMap = {}) {
    super({ code: '', status: 'loading' });
  }

  /** Asks anew, whatever became of the last request: on a bad network that may hang for longer than a code is good. */
  renew = async (): Promise<void> => {
    this.#asked += 1;
    const request = this.#asked;
    this.#askedAt = performance.now();
    if (!this.state.code) this.emit({ status: 'loading' });
    const answer = await post(GenerateQrCodeEntity, '/resolve-qrcode', this.body);
    if (request < this.#answered) return;
    if (answer.isOk()) {
      this.#answered = request;
      const code = sound(answer.value.generatedQr ?? '');
      this.emit({ code, status: code ? 'ready' : 'failed' });
      // Without an answer, the code that is there may still serve, and a later request may bring one.
    } else if (!this.state.code && request === this.#asked) this.emit({ status: 'failed' });
  };

  /** Call it when the code comes into sight, and its answer when the code leaves it. */
  keepFresh = (): (() => void) => {
    const period = 1000 * renewalPeriod();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = () => {
      const age = performance.now() - this.#askedAt;
      const isOld = age >= (period || (this.state.code ? Number.POSITIVE_INFINITY : 0));
      if (isOld) void this.renew();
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
