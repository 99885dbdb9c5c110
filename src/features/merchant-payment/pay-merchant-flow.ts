import { Cubit } from '@/core/cubit';
import type { JsonMap } from '@/entities/codecs';

/** What the pages of one merchant payment share. */
export class PayMerchantFlow extends Cubit<{ merchantIdentifier: string }> {
  /** `params` go with every question about the merchant. */
  constructor(readonly params: JsonMap) {
    super({ merchantIdentifier: String(params.merchantCode ?? '') });
  }

  saveMerchantIdentifier = (merchantIdentifier: string): void => this.emit({ merchantIdentifier });
}
