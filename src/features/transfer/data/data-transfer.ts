import * as z from 'zod/mini';
import { post } from '@/api/post';
import { typedAmount, ungrouped } from '@/core/amounts';
import { Cubit } from '@/core/cubit';
import { ItemButton } from '@/entities/buttons';
import { opt, optOr, text, wholeNumber } from '@/entities/codecs';
import type { RecapRequest } from '@/entities/destination';
import { ItemMyConsumption } from '@/entities/list-items';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { Thumbnail } from '@/entities/thumbnail';

/** The balances that can be given away; without any, the rest says so. */
export const ChooseBalancePageData = z.object({
  /** Each one's `subTitle2` names it to the server. */
  items: opt(z.array(ItemMyConsumption)),
  title: opt(text),
  message: opt(text),
  thumbnail: opt(Thumbnail),
  button: opt(ItemButton),
});

const bound = z.codec(text, z.number(), {
  decode: (value) => typedAmount(ungrouped(value)) ?? Number.NaN,
  encode: String,
});

export const AmountPageData = z.object({
  /** Of the receivers. */
  max: optOr(wholeNumber, 1),
  range: z.object({ min: optOr(bound, '0'), max: bound, unit: opt(text) }),
});
export type AmountPageData = z.output<typeof AmountPageData>;

type State = {
  balance?: ItemMyConsumption;
  amount: string;
  /** With their numbers in national form. */
  receivers: { name: string; number: string }[];
  /** Each begins with what the server has now. */
  round: number;
};

/** What the pages of one data transfer share. The receivers outlive the choice of another balance, the amount doesn't: 300 MB are no 300 francs. */
export class DataTransferMultipleBloc extends Cubit<State> {
  constructor(private readonly opening: ArgumentsDataScreen) {
    super({ amount: '', receivers: [], round: 0 });
  }

  getListDataBalance = () =>
    post(ChooseBalancePageData, '/screens/data', this.opening.body, { guests: true });

  getAmountPageData = () => {
    const { body } = this.opening;
    const range = { entityType: 'RANGE', filterValue: this.state.balance?.subTitle2 ?? '' };
    const request = body?.entityType === 'BALANCES' ? { ...body, ...range } : body;
    return post(AmountPageData, '/screens/data', request, { guests: true });
  };

  chooseBalance = (balance: State['balance']): void => {
    const isAnother = balance?.subTitle2 !== this.state.balance?.subTitle2;
    this.emit({ balance, ...(isAnother && { amount: '' }) });
  };

  keepAmount = (amount: string): void => this.emit({ amount });

  addReceiver = (name: string, number: string): void =>
    this.emit({ receivers: [...this.state.receivers, { name, number }] });

  removeReceiver = (index: number): void =>
    this.emit({ receivers: this.state.receivers.filter((_, at) => at !== index) });

  /** The data may have gone: what was chosen would share it again. */
  startAgain = (): void => this.emit({ amount: '', receivers: [], round: this.state.round + 1 });

  /** What the recap page is opened with. */
  recap(unit: string | undefined): ArgumentsDataScreen {
    const { screenName = '', entityType, recapRequest } = this.opening;
    const { balance, amount, receivers } = this.state;
    const body: RecapRequest = {
      screenName: recapRequest?.screenName ?? '',
      actionType: recapRequest?.actionType ?? '',
      receivers: receivers.map(({ name, number }) => ({ key: name, value: number })),
      dataValue: { key: unit, value: String(typedAmount(amount)) },
      filterValue: balance?.subTitle2 ?? '',
      itemId: balance?.id ?? '',
    };
    return { screenName, entityType, body };
  }
}
