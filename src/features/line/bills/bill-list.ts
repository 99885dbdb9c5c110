import { post } from '@/api/post';
import { ungrouped } from '@/core/amounts';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { type Bills, isPayable, type MyBillsScreenData, PayBillsPageData } from '@/entities/bills';
import type { JsonMap } from '@/entities/codecs';

/** Without one, all bills are listed. */
type StatusFilter = 'UNPAID' | 'PAID' | undefined;

interface State {
  billStatus?: StatusFilter;
  /** Absent while the bills are on their way. */
  dataPage?: PayBillsPageData;
  /** Why there are none. */
  failure?: AppException;
  /** In the order of selection, each once. */
  selectedBillsIds: string[];
  allSelected: boolean;
}

const NONE = { selectedBillsIds: [], allSelected: false };

export const idOf = (bill: Bills) => bill.id ?? '';

/** The bills that a search has found, and those of them that the customer wants to pay. */
export class PayMyBillsBloc extends Cubit<State> {
  /** The last request has failed, whatever shows. */
  isBehind = false;

  constructor(private readonly search: MyBillsScreenData) {
    super(NONE);
  }

  /** What was selected may have been paid meanwhile: nothing is afterwards. */
  getDataPage = (): Promise<void> => {
    this.emit({ ...NONE, dataPage: undefined, failure: undefined });
    return this.#load();
  };

  /** What can still be paid stays selected, and all of it where nothing newer can be had. */
  renew = (): Promise<void> => quietly(this.#load);

  #load = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    const { filterType, filterValue } = this.search.filter ?? {};
    const body = { filterType, filterValue, screenName: 'PAY_BILLS', billStatus: this.state.billStatus };
    const answer = await post(PayBillsPageData, '/screens/data', body, { guests: true });
    if (!isNewest()) return;
    this.isBehind = answer.isErr();
    if (answer.isErr()) {
      if (!this.state.dataPage) this.emit({ failure: answer.error });
      return;
    }
    this.emit({ dataPage: answer.value, failure: undefined });
    this.emit({ selectedBillsIds: this.selectedBills.filter(isPayable).map(idOf) });
  };

  showOnly(billStatus: StatusFilter): Promise<void> {
    this.emit({ billStatus });
    return this.getDataPage();
  }

  get #bills(): Bills[] {
    return this.state.dataPage?.bills ?? [];
  }

  get selectedBills(): Bills[] {
    return this.state.selectedBillsIds.flatMap((id) => this.#bills.find((bill) => idOf(bill) === id) ?? []);
  }

  /** False, and nothing changes, for a bill of another type than those selected. */
  selectBill(bill: Bills, isSelected: boolean): boolean {
    const others = this.search.multiple ? this.selectedBills.filter((one) => idOf(one) !== idOf(bill)) : [];
    if (isSelected && others.some(({ type }) => type !== bill.type)) return false;
    this.emit({ selectedBillsIds: (isSelected ? [...others, bill] : others).map(idOf), allSelected: false });
    return true;
  }

  /** False, and nothing changes, where the page has bills of several types, paid or not. */
  selectAll(isSelected: boolean): boolean {
    const bills = isSelected ? this.#bills : [];
    if (new Set(bills.map(({ type }) => type)).size > 1) return false;
    const ids = bills.filter(isPayable).map(idOf);
    this.emit({ selectedBillsIds: [...new Set(ids)], allSelected: isSelected });
    return true;
  }

  get recapBody(): JsonMap {
    const { requestKey = 'msisdn', filterValue = '' } = this.search.filter ?? {};
    return {
      screenName: 'TRANSACTION_RECAP',
      [requestKey]: filterValue,
      actionType: 'PAY_INVOICE',
      bills: this.state.selectedBillsIds,
    };
  }
}

/** The exact sum as decimal text: "1750", "12.50". "-" where an amount isn't known: without it the sum would be too low. */
export function totalOf(bills: Bills[]): string {
  const amounts = bills.map(({ amount }) => /^(-?\d+)(?:\.(\d+))?$/.exec(ungrouped(amount?.value)));
  if (!amounts.every((amount) => amount !== null)) return '-';
  const places = Math.max(...amounts.map(([, , decimals = '']) => decimals.length));
  const sum = amounts.reduce(
    (sum, [, whole, decimals = '']) => sum + BigInt(whole + decimals.padEnd(places, '0')),
    0n,
  );
  const digits = String(sum < 0n ? -sum : sum).padStart(places + 1, '0');
  const whole = digits.slice(0, digits.length - places);
  const decimals = digits.slice(digits.length - places);
  return `${sum < 0n ? '-' : ''}${whole}${/[1-9]/.test(decimals) ? `.${decimals}` : ''}`;
}
