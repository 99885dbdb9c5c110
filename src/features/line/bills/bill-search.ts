import { session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { mobileNumberOf, type PhoneNumberValue } from '@/core/phone-numbers';
import { type Filter, MyBillsScreenData, type SearchMyBillsChoice } from '@/entities/bills';
import type { JsonMap } from '@/entities/codecs';

interface State {
  mode?: SearchMyBillsChoice;
  /** What stands in the mode's field; absent until the customer has touched it. */
  typed?: string;
  /** Only while what stands there can be searched for. */
  filter?: Filter;
}

/** Finds out whose bills the customer wants to see. */
export class SearchMyBillsBloc extends Cubit<State> {
  readonly choices: SearchMyBillsChoice[];
  readonly multiple?: boolean;

  constructor(body: JsonMap = {}) {
    super({});
    const { searchChoices = [], multiple } = MyBillsScreenData.safeParse(body).data ?? {};
    this.choices = searchChoices;
    this.multiple = multiple;
    if (searchChoices.length === 1) this.selectSearchMode(searchChoices[0]);
  }

  selectSearchMode(mode: SearchMyBillsChoice | undefined): void {
    this.dropRequest();
    this.emit({ mode, typed: undefined, filter: undefined });
    if (mode?.type === 'MY_PHONE_NUMBER' && session.msisdn) this.#searchNumber(session.msisdn);
  }

  changePhoneNumber = async (typed: string, phone: PhoneNumberValue): Promise<void> => {
    const isNewest = this.beginRequest();
    this.emit({ typed, filter: undefined });
    const number = await mobileNumberOf(phone);
    if (number.isOk() && isNewest()) this.#searchNumber(number.value);
  };

  changeCustomerId = (typed: string): void => {
    const { label } = this.state.mode ?? {};
    const filter = { filterType: 'CUSTOMER_ID', filterValue: typed, label, requestKey: 'customerCode' };
    this.emit({ typed, filter: typed && typed !== 'null' ? filter : undefined });
  };

  #searchNumber(number: string): void {
    const { label } = this.state.mode ?? {};
    this.emit({
      filter: { filterType: 'MSISDN', filterValue: number.replaceAll('+', ''), label, requestKey: 'msisdn' },
    });
  }
}
