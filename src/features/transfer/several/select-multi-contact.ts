import { messageOf } from '@/api/error-messages';
import { Cubit } from '@/core/cubit';
import { eligibleMsisdn, serverNamesOf } from '@/core/phone-numbers';
import { S } from '@/l10n/texts';
import { checkNumberType } from '../transfer-api';

export const MAX_RECEIVERS = 5;

export type Receiver = {
  name: string;
  /** As the customer has proposed it. */
  phone: string;
  /** Its digits with the dial code and, for one of this country, without. */
  numbers: string[];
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

  isChosen = (number: string): boolean =>
    this.state.receivers.some(({ numbers }) => numbers.includes(number.replace(/\D/g, '')));

  /** True once they are added. Otherwise the customer has been told why not. */
  async propose(phone: string, name: string): Promise<boolean> {
    if (this.state.isChecking) return false;
    this.emit({ isChecking: true, refusal: undefined });
    const numbers = await this.#verify(phone).finally(() => this.emit({ isChecking: false }));
    if (numbers) this.emit({ receivers: [...this.state.receivers, { name, phone, numbers }] });
    return Boolean(numbers);
  }

  async #verify(phone: string): Promise<string[] | undefined> {
    const refuse = (refusal: string) => {
      this.emit({ refusal });
      return undefined;
    };
    if (this.state.receivers.length >= MAX_RECEIVERS)
      return refuse(S.label_max_receivers_error(MAX_RECEIVERS));
    // Another country's number may come without its "+".
    const msisdn = (await eligibleMsisdn(phone, false)) ?? (await eligibleMsisdn(`+${phone}`, false));
    if (!msisdn) return refuse(S.label_number_not_eligible);
    if (this.isChosen(msisdn)) return refuse(S.label_contact_existe);

    const answer = await checkNumberType(msisdn);
    if (answer.isOk() && answer.value.type === 'BM') return serverNamesOf(`+${msisdn}`);
    return refuse(answer.isErr() ? messageOf(answer.error) : S.label_number_not_eligible);
  }

  forgetRefusal = () => this.emit({ refusal: undefined });

  remove(receiver: Receiver): void {
    this.emit({ receivers: this.state.receivers.filter(({ phone }) => phone !== receiver.phone) });
  }
}
