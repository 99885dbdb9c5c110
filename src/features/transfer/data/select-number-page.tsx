import { typedAmount } from '@/core/amounts';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { SectionHeader } from '@/design/layout/section-header';
import { ContentRow } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import { formatAmount } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { each } from '@/organisms/shared/each';
import { AmountField } from '@/payments/amount-step/amount-field';
import { AmountPage } from '@/payments/amount-step/amount-page';
import { AmountStep } from '@/payments/amount-step/amount-step';
import { useFlow } from '@/templates/flow-shell';
import { type AmountPageData, DataTransferMultipleBloc } from './data-transfer';
import styles from './select-number-page.module.css';

const chooseContact = () => navigate('/DataTransferChooseContactPath');

/** How much data each gets, and who. */
export default function SelectNumberPage() {
  const round = useCubit(useFlow(DataTransferMultipleBloc), (state) => state.round);
  return <SelectNumber key={round} />;
}

function SelectNumber() {
  const flow = useFlow(DataTransferMultipleBloc);
  const { amount, receivers } = useCubit(flow, (state) => state);
  const step = useOwnCubit(
    () =>
      new AmountStep<AmountPageData>({
        read: flow.getAmountPageData,
        boundsOf: ({ range }) => range,
        amount,
        // Gigabytes are shared in parts.
        decimalsOf: (page) => (page && [page.range.min, page.range.max].every(Number.isInteger) ? 0 : 2),
      }),
  );
  const changeAmount = (typed: string) => {
    step.changeAmount(typed);
    flow.keepAmount(step.state.amount);
  };
  return (
    <AmountPage
      step={step}
      buttons={({ max, range }, isValid) => (
        <BasicButton
          label={S.label_transfer_now}
          onPressed={
            isValid && receivers.length > 0 && receivers.length <= max
              ? () => navigate('/RecapSubscriptionPage', flow.recap(range.unit))
              : undefined
          }
        />
      )}
    >
      {({ max: most, range: { min, max, unit = '' } }) => {
        const limit = (bound: number) => formatAmount(bound, unit);
        return (
          <>
            <AmountField
              step={step}
              onChanged={changeAmount}
              title={S.label_transfer_value}
              currency={unit}
              messageText={S.label_please_enter_value(limit(min), limit(max))}
            />
            {receivers.length ? (
              <ListTransferReceivers most={most} amountLabel={formatAmount(typedAmount(amount) ?? 0, unit)} />
            ) : (
              <BasicButton
                buttonType="outlined"
                buttonColor="secondary"
                label={S.label_select_number}
                iconModel={{ iconPosition: 'left', icon: 'atom_primaryicon_profileinfo_outlined.svg' }}
                onPressed={chooseContact}
              />
            )}
          </>
        );
      }}
    </AmountPage>
  );
}

function ListTransferReceivers({ most, amountLabel }: { most: number; amountLabel: string }) {
  const flow = useFlow(DataTransferMultipleBloc);
  const receivers = useCubit(flow, (state) => state.receivers);
  const remove = (index: number) => {
    flow.removeReceiver(index);
    messenger.showSuccessSnackbar(S.label_deleted_successfully);
  };
  return (
    <>
      <SectionHeader
        title={most === 1 ? S.label_receiver_number : S.label_numbers_selected}
        subtitle={most === 1 ? undefined : `${receivers.length}${S.label_max(most)}`}
        actionLabel={receivers.length < most ? S.label_add_number : undefined}
        actionIcon="atom_primaryicon_add_outlined-2.svg"
        onAction={chooseContact}
      />
      {/* They were chosen for another balance. */}
      {receivers.length > most && (
        <BasicText
          as="p"
          textType="bodySmall"
          text={S.label_max_receivers_error(most)}
          color="var(--error)"
        />
      )}
      {each(receivers, ({ name, number }, index) => (
        <Receiver name={name} number={number} amountLabel={amountLabel} onRemove={() => remove(index)} />
      ))}
    </>
  );
}

type ReceiverProps = { name: string; number: string; amountLabel: string; onRemove: () => void };

function Receiver({ name, number, amountLabel, onRemove }: ReceiverProps) {
  const written = useReadableNumber(number) || number;
  return (
    <div className={styles.receiver}>
      <ContentRow
        subtitle={name}
        title={written}
        trailing={
          <BasicButton
            buttonType="text"
            label={amountLabel}
            spokenLabel={`${S.label_remove} ${written}, ${amountLabel}`}
            iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_close_filled.svg' }}
            onPressed={onRemove}
          />
        }
      />
    </div>
  );
}
