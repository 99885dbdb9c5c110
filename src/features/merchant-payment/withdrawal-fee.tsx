import { getTax } from '@/api/pages';
import { track } from '@/core/analytics';
import { messenger } from '@/design/feedback/messenger';
import { SwitchM3 } from '@/design/inputs/switch';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import styles from './withdrawal-fee.module.css';

type Props = {
  /** What the amount page was opened with: it names the receiver. */
  body: JsonMap;
  amount: string;
  isPaid: boolean;
  onChanged: (isPaid: boolean) => void;
};

/** Lets the sender pay what it costs the receiver to have the money in cash, once the server has said how much. */
export function WithdrawalFee({ body, amount, isPaid, onChanged }: Props) {
  const submit = useSubmission();
  const { otherMsisdn, ...request } = body;

  const change = (isOn: boolean) => {
    track('Pay The Withdrawal Fee Button Clicked', {
      organism_title: 'Money transfer',
      organism_type: 'switch',
    });
    if (!isOn) onChanged(false);
    else if (!amount) messenger.showErrorSnackbar(S.label_enter_amount);
    else {
      void submit(
        () => getTax({ ...request, msisdn: otherMsisdn, withTax: true, amount }),
        ({ value = '', currency = '' }) => {
          onChanged(true);
          const message = S.label_The_withdrawal_fee(value, currency);
          messenger.showSnackbar({ message, backgroundColor: '#1c1b1f', closable: true });
        },
      );
    }
  };
  return (
    <div className={styles.fee}>
      <BasicText textType="bodyMedium" text={S.label_pay_the_withdrawal_fee} />
      <SwitchM3 value={isPaid} onChanged={change} label={S.label_pay_the_withdrawal_fee} />
    </div>
  );
}
