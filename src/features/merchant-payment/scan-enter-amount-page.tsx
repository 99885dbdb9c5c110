import { err, ok } from 'neverthrow';
import { useState } from 'react';
import { getDataPage, getTax } from '@/api/pages';
import { secretCode } from '@/app-state/secret-code';
import { track } from '@/core/analytics';
import { RemoteException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/button';
import { messenger } from '@/design/messenger';
import { WidgetSeeAll } from '@/design/section-header';
import { SwitchM3 } from '@/design/switch';
import { BasicText } from '@/design/text';
import { useSubmission } from '@/engine/submission';
import type { DestinationModel } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { AmountField, hintOf } from '@/organisms/amount-step/amount-field';
import { AmountPage } from '@/organisms/amount-step/amount-page';
import { AmountStep } from '@/organisms/amount-step/amount-step';
import { confirmPayment } from '@/organisms/confirm-payment/confirm-payment';
import { DetailCard } from '@/organisms/detail-card';
import { getScanEnterAmountDataPage, type ScanEnterAmountEntity } from './merchant-api';
import styles from './scan-enter-amount-page.module.css';

/** How much the merchant or the person gets whose code was scanned, in a sheet over the scanner. */
export default function ScanEnterAmountPage({ data, close }: PageProps<ArgumentsDataScreen>) {
  const { body = {}, amountDefault } = data;
  const step = useOwnCubit(
    () =>
      new AmountStep<ScanEnterAmountEntity>({
        read: () => getScanEnterAmountDataPage(body),
        boundsOf: ({ range = {} }) => range,
        amount: amountDefault,
      }),
  );
  const submit = useSubmission();
  const [paysFee, setPaysFee] = useState(false);

  const switchFee = (isOn: boolean) => {
    track('Pay The Withdrawal Fee Button Clicked', {
      organism_title: 'Money transfer',
      organism_type: 'switch',
    });
    const { amount } = step.state;
    if (!isOn) setPaysFee(false);
    else if (!amount) messenger.showErrorSnackbar(S.label_enter_amount);
    else {
      const { otherMsisdn, ...request } = body;
      void submit(
        () => getTax({ ...request, msisdn: otherMsisdn, withTax: true, amount }),
        ({ value = '', currency = '' }) => {
          setPaysFee(true);
          messenger.showSnackbar({ message: S.label_The_withdrawal_fee(value, currency), closable: true });
        },
      );
    }
  };

  const confirm = ({ checkAmountEligibility }: ScanEnterAmountEntity, destination: DestinationModel) => {
    const request = {
      ...destination.body,
      amount: step.state.amount,
      ...('withTax' in (destination.body ?? {}) && { withTax: paysFee }),
    };
    const goOn = () =>
      confirmPayment({
        destinationModel: {
          ...destination,
          routeName: destination.routeName ?? '/BasicScreenPagePathChild',
          body: request,
        },
        goToDestination: true,
      });
    if (!checkAmountEligibility) return goOn();
    const ask = async () =>
      (await getDataPage({ ...request, ...secretCode.current() })).andThen((answer) =>
        isBlank(answer.screenName) ? err(new RemoteException('serverUndefined')) : ok(answer),
      );
    void submit(ask, goOn);
  };

  return (
    <AmountPage
      step={step}
      buttons={(page, isValid) => {
        const { confirmButton, cancelButton } = page;
        const destination = confirmButton?.destinationModel;
        return (
          <>
            {page.showToggle && (
              <div className={styles.fee}>
                <BasicText textType="bodyMedium" text={S.label_pay_the_withdrawal_fee} />
                <SwitchM3 value={paysFee} onChanged={switchFee} label={S.label_pay_the_withdrawal_fee} />
              </div>
            )}
            {cancelButton && (
              <BasicButton
                buttonType="outlined"
                buttonColor="secondary"
                label={cancelButton.label ?? S.label_cancel}
                onPressed={close}
              />
            )}
            {destination && (
              <BasicButton
                label={confirmButton.label ?? S.label_confirm}
                onPressed={isValid ? () => confirm(page, destination) : undefined}
              />
            )}
          </>
        );
      }}
    >
      {({ title, detailCard, currency, range = {} }) => (
        <>
          {!isBlank(title) && <WidgetSeeAll title={title} />}
          {detailCard && (
            <DetailCard
              title={detailCard.title}
              subTitle={[detailCard.subtitle, detailCard.subtitle1].filter(Boolean).join(' · ')}
              thumbnail={detailCard.thumbnail}
              icon="atom_secondaryicon_merchant.svg"
            />
          )}
          <AmountField
            step={step}
            label={S.label_amount_to_send}
            currency={currency}
            hint={hintOf(range, currency)}
          />
        </>
      )}
    </AmountPage>
  );
}
