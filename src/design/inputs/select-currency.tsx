import { S } from '@/l10n/texts';
import { BasicButton } from '../buttons/button';
import { BasicText } from '../text/text';
import { DropdownInput } from './dropdown-input';
import styles from './select-currency.module.css';

type Props = {
  /** The sender's currencies, of which the first holds. */
  currency?: string[];
  /** What the receiver may get. */
  receiverCurrency?: string[];
  selectedReceiverCurrency?: string;
  onSelected: (currency: string, receiverCurrency: string) => void;
  /** Absent until both currencies are known. */
  onNext?: () => void;
};

const toItems = (currencies: string[]) => currencies.map((value) => ({ value, label: value }));

/** In which currency the receiver of a transfer abroad is paid. */
export function SelectCurrencyWidget({
  currency = [],
  receiverCurrency = [],
  selectedReceiverCurrency,
  onSelected,
  onNext,
}: Props) {
  const own = currency[0] ?? '';
  const select = (chosen: string) => onSelected(own, chosen);
  return (
    <div className={styles.page}>
      <header>
        <BasicText as="h2" textType="titleCustom1" text={S.label_choose_currency} />
        <BasicText as="p" textType="labelMedium" text={S.label_choose_in_which_currency} />
      </header>
      <DropdownInput
        labelText={S.label_my_currency}
        items={toItems(currency)}
        selectedValue={own}
        onChanged={select}
        selectable={false}
      />
      <DropdownInput
        labelText={S.label_receiver_currency}
        items={toItems(receiverCurrency)}
        selectedValue={selectedReceiverCurrency}
        onChanged={select}
      />
      <BasicButton className={styles.next} label={S.label_btn_next} onPressed={onNext} />
    </div>
  );
}
