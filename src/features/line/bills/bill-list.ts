import { post } from '@/api/post';
import { ungrouped } from '@/core/amounts';
import { Cubit } from '@/core/cubit';
import { type Bills, isPayable, type MyBillsScreenData, PayBillsPageData } from '@/entities/bills';
import type { JsonMap } from '@/entities/codecs';

/** Without one, all bills are listed. */
export type StatusFilter = { billStatus?: 'UNPAID' | 'PAID' };

export function getBills({ filter = {} }: MyBillsScreenData, status: StatusFilter) {
  const { filterType, filterValue } = filter;
  const body = { filterType, filterValue, screenName: 'PAY_BILLS', ...status };
  return post(PayBillsPageData, '/screens/data', body, { guests: true });
}

interface State {
  bills: Bills[];
  /** In the order of selection, each once. */
  selectedBillsIds: string[];
  allSelected: boolean;
}

export const idOf = (bill: Bills) => bill.id ?? '';

/** Those of the bills on screen that the customer wants to pay. */
export class PayMyBillsBloc extends Cubit<State> {
  constructor(private readonly search: MyBillsScreenData) {
    super({ bills: [], selectedBillsIds: [], allSelected: false });
  }

  /** Of newer bills, what can still be paid stays selected. */
  list(bills: Bills[] = []): void {
    this.emit({ bills, allSelected: this.state.allSelected && bills.length > 0 });
    this.emit({ selectedBillsIds: this.selectedBills.filter(isPayable).map(idOf) });
  }

  get selectedBills(): Bills[] {
    return this.state.selectedBillsIds.flatMap(
      (id) => this.state.bills.find((bill) => idOf(bill) === id) ?? [],
    );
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
    const bills = isSelected ? this.state.bills : [];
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
