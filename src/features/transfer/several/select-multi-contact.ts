import { messageOf, messageOfNumber } from '@/api/error-messages';
import { Cubit } from '@/core/cubit';
import { mobileNumberOf } from '@/core/phone-numbers';
import { S } from '@/l10n/texts';
import { checkNumberType } from '../transfer-api';

export const MAX_RECEIVERS = 5;

export type Receiver = {
  name: string;
  /** As the server names it. */
  phone: string;
};

type Choice = {
  receivers: Receiver[];
  isChecking: boolean;
  /** Why the latest number wasn't taken. */
  refusal?: string;
};

/** Collects the recipients of one transfer: each has a wallet of ours, and none is there twice. */
export class SelectMultiContactBloc extends Cubit<Choice> {
  constructor() {
    super({ receivers: [], isChecking: false });
  }

  isChosen = (numbers: string[]): boolean =>
    this.state.receivers.some(({ phone }) => numbers.includes(phone));

  /** True once they are added. Otherwise the customer has been told why not. */
  async propose(number: string, name: string): Promise<boolean> {
    if (this.state.isChecking) return false;
    this.emit({ isChecking: true, refusal: undefined });
    const phone = await this.#verify(number).finally(() => this.emit({ isChecking: false }));
    if (phone) this.emit({ receivers: [...this.state.receivers, { name, phone }] });
    return Boolean(phone);
  }

  async #verify(number: string): Promise<string | undefined> {
    const refuse = (refusal: string) => {
      this.emit({ refusal });
      return undefined;
    };
    if (this.state.receivers.length >= MAX_RECEIVERS)
      return refuse(S.label_max_receivers_error(MAX_RECEIVERS));
    const read = await mobileNumberOf({ phoneNumber: number });
    if (read.isErr()) return refuse(messageOfNumber(read.error));
    const msisdn = read.value;
    if (this.isChosen([msisdn])) return refuse(S.label_contact_existe);

    const answer = await checkNumberType(msisdn);
    if (answer.isOk() && answer.value.type === 'BM') return msisdn;
    return refuse(answer.isErr() ? messageOf(answer.error) : S.label_number_not_eligible);
  }

  forgetRefusal = () => this.emit({ refusal: undefined });

  remove(receiver: Receiver): void {
    this.emit({ receivers: this.state.receivers.filter(({ phone }) => phone !== receiver.phone) });
  }
}
