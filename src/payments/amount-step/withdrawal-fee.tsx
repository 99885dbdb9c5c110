import { useEffect, useEffectEvent, useState } from 'react';
import { getTax } from '@/api/pages';
import { track } from '@/core/analytics';
import { useSettled } from '@/core/use-settled';
import { messenger } from '@/design/feedback/messenger';
import { Switch } from '@/design/inputs/switch';
import { BasicText } from '@/design/text/text';
import { showFailure, useCheck } from '@/engine/submission';
import type { JsonMap } from '@/entities/codecs';
import type { Price } from '@/entities/price';
import { S } from '@/l10n/texts';
import styles from './withdrawal-fee.module.css';

type Props = {
  /** What the amount page was opened with: it names the receiver. */
  body: JsonMap;
  amount: string;
  /** With it the fee of a changed amount is asked for and told, for a page that leaves the switch on. */
  isValid?: boolean;
  isPaid: boolean;
  /** Several get the amount, and the server tells the fee of one. */
  isForEach?: boolean;
  onChanged: (isPaid: boolean) => void;
};

/** Lets the sender pay what it costs the receiver to have the money in cash, once the server has said how much. */
export function WithdrawalFee({ body, amount, isValid, isPaid, isForEach, onChanged }: Props) {
  const check = useCheck();
  const [known, setKnown] = useState<{ amount: string; fee: Price }>();
  const { value = '', currency = '' } = known?.fee ?? {};
  const feeText = isForEach ? S.label_withdrawal_fee_for_each : S.label_The_withdrawal_fee;
  const { otherMsisdn, ...request } = body;
  const askFee = () => getTax({ ...request, msisdn: otherMsisdn, withTax: true, amount });

  // Another amount has another fee. Nothing covers the page meanwhile: the customer may go on typing.
  const settled = useSettled(amount);
  const renewFee = useEffectEvent(async (isOutdated: () => boolean) => {
    if (!(isPaid && isValid)) return;
    const fee = await askFee();
    if (isOutdated()) return;
    if (fee.isOk()) return setKnown({ amount, fee: fee.value });
    onChanged(false);
    showFailure(fee.error);
  });
  useEffect(() => {
    let isOutdated = false;
    if (settled) void renewFee(() => isOutdated);
    return () => {
      isOutdated = true;
    };
  }, [settled]);

  const change = (isOn: boolean) => {
    if (!isOn) onChanged(false);
    else if (!amount) messenger.showErrorSnackbar(S.label_enter_amount);
    else {
      void check(askFee, (fee) => {
        onChanged(true);
        setKnown({ amount, fee });
      });
    }
  };
  return (
    <AmountSwitch
      label={S.label_pay_the_withdrawal_fee}
      note={isPaid && known?.amount === amount ? feeText(value, currency) : ''}
      value={isPaid}
      onChanged={change}
    />
  );
}

type SwitchProps = {
  label: string;
  /** What it costs to have it on. */
  note?: string;
  value: boolean;
  onChanged: (isOn: boolean) => void;
};

/** The switch above the button of a transfer. The operator counts its uses as one event, whatever it switches. */
export function AmountSwitch({ onChanged, note, ...shown }: SwitchProps) {
  const change = (isOn: boolean) => {
    track('Pay The Withdrawal Fee Button Clicked', {
      organism_title: 'Money transfer',
      organism_type: 'switch',
    });
    onChanged(isOn);
  };
  return (
    <div className={styles.fee}>
      <div>
        <BasicText textType="bodyMedium" text={shown.label} />
        <div role="status">
          <BasicText textType="bodySmall" text={note} color="var(--tertiary-text)" />
        </div>
      </div>
      <Switch {...shown} onChanged={change} />
    </div>
  );
}
