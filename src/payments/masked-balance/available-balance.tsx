import { type Ref, useImperativeHandle } from 'react';
import { secretCode } from '@/app-state/secret-code';
import { isBlank } from '@/core/text';
import { BasicText, type TextType } from '@/design/text/text';
import type { WalletBalance } from '@/entities/balances';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import styles from './available-balance.module.css';
import { EyeButton } from './eye-button';
import { MaskedAmount } from './masked-amount';
import { readPrice, useMaskedBalance } from './use-masked-balance';

type Props = {
  walletBalance: WalletBalance | undefined;
  label?: string;
  /** Stands under the balance as a warning. */
  note?: string;
  /** Of both parts of the amount. */
  textType?: TextType;
  /** The account to ask for, where the server's request names one. */
  walletId?: string;
  /** Hears of each balance that is read. */
  onBalance?: (value: string) => void;
  /** Lets the page do what a tap on the closed eye does. */
  ref?: Ref<{ reveal: () => void }>;
};

/** What a wallet holds, for whoever is about to pay from it. */
export function AvailableBalance({
  walletBalance,
  label = S.label_available_balance,
  note,
  textType,
  walletId,
  onBalance,
  ref,
}: Props) {
  const { path, body = {}, destinationModel } = walletBalance?.action ?? {};
  const bodyWith = (code: JsonMap) => ({
    ...body,
    ...secretCode.current(),
    ...code,
    ...(!isBlank(walletId) && 'walletId' in body && { walletId }),
  });
  const { price, isLoading, toggle, hide } = useMaskedBalance({
    of: 'wallet',
    destination: destinationModel,
    read: async (code) => {
      const balance = await readPrice({ path, body: bodyWith(code) });
      balance.map(({ value = '' }) => onBalance?.(value));
      return balance;
    },
  });
  useImperativeHandle(ref, () => ({ reveal: () => price ?? toggle() }));
  useRefresh(Signal.transferMoney, ({ refresh }) => refresh && hide());
  return (
    <div>
      <BasicText textType="labelLarge" text={label} />
      <div className={styles.balance}>
        <MaskedAmount
          price={price}
          isLoading={isLoading}
          valueType={textType}
          currencyType={textType}
          color="var(--on-surface-variant)"
        />
        <EyeButton isOpen={price !== undefined} color="var(--on-surface-variant)" onPressed={toggle} />
      </div>
      {!isBlank(note) && <BasicText textType="labelMedium" text={note} color="var(--error)" />}
    </div>
  );
}
