import { useState } from 'react';
import { secretCode } from '@/app-state/secret-code';
import { isBlank } from '@/core/text';
import { useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { BlockHeader } from '@/design/layout/section-header';
import { useCheck } from '@/engine/submission';
import type { JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { gateMoneyAction, openDestination } from '@/navigation/destinations';
import type { InAppScreenProps } from '@/navigation/in-app-screens';
import { DetailCard } from '@/organisms/shared/cards/detail-card';
import { AmountField, hintOf } from '@/payments/amount-step/amount-field';
import { AmountPage } from '@/payments/amount-step/amount-page';
import { AmountStep } from '@/payments/amount-step/amount-step';
import { checkEligibility } from '@/payments/amount-step/check-eligibility';
import { WithdrawalFee } from '@/payments/amount-step/withdrawal-fee';
import { getScanEnterAmountDataPage, type ScanEnterAmountEntity } from './merchant-api';

/** How much the merchant or the person gets whose code was scanned, in a sheet over the scanner. */
export default function ScanEnterAmountPage({ data, close }: InAppScreenProps) {
  const { body = {}, amountDefault } = data;
  const step = useOwnCubit(
    () =>
      new AmountStep<ScanEnterAmountEntity>({
        read: () => getScanEnterAmountDataPage(body),
        boundsOf: ({ range = {} }) => range,
        amount: amountDefault,
        decimalsOf: () => 2,
      }),
  );
  const check = useCheck();
  // Until the switch is used, what the server has put in the request holds.
  const [paysFee, setPaysFee] = useState<boolean>();

  const confirm = ({ checkAmountEligibility }: ScanEnterAmountEntity, destination: DestinationModel) => {
    const request = { ...destination.body, amount: step.state.amount };
    if ('withTax' in request && paysFee !== undefined) request.withTax = paysFee;
    const goOn = () => openNext(destination, request);
    if (checkAmountEligibility) void check(() => checkEligibility({ ...destination, body: request }), goOn);
    else goOn();
  };
  return (
    <AmountPage
      step={step}
      buttons={(page, isValid) => {
        const { showToggle, cancelButton, confirmButton } = page;
        const destination = confirmButton?.destinationModel;
        return (
          <>
            {showToggle && (
              <WithdrawalFee
                body={body}
                amount={step.state.amount}
                isValid={isValid}
                isPaid={paysFee ?? String(destination?.body?.withTax) === 'true'}
                onChanged={setPaysFee}
              />
            )}
            {cancelButton && (
              <BasicButton
                buttonType="outlined"
                buttonColor="secondary"
                label={cancelButton.label || S.label_cancel}
                onPressed={close}
              />
            )}
            {destination && (
              <BasicButton
                label={confirmButton.label || S.label_confirm}
                onPressed={isValid ? () => confirm(page, destination) : undefined}
              />
            )}
          </>
        );
      }}
    >
      {({ title, detailCard, currency, range = {} }) => (
        <>
          {!isBlank(title) && <BlockHeader title={title} />}
          <Receiver card={detailCard} body={body} />
          <AmountField
            step={step}
            title={S.label_amount_to_send}
            currency={currency}
            messageText={hintOf(range, currency)}
            autofocus
          />
        </>
      )}
    </AmountPage>
  );
}

const textsIn = (...values: unknown[]) =>
  values.map((value) => String(value ?? '')).filter((text) => !isBlank(text));

type ReceiverProps = { card: ScanEnterAmountEntity['detailCard']; body: JsonMap };

/** Who has no name is known by their number or code. */
function Receiver({ card: { thumbnail, ...card } = {}, body }: ReceiverProps) {
  const number = useReadableNumber(String(body.otherMsisdn ?? ''));
  const said = textsIn(card.title, card.subtitle, card.subtitle1);
  // A server needn't repeat whom it was asked about.
  const asked = textsIn(...(body.merchantCode ? [body.merchantCode] : [body.username, number]));
  const [name, ...more] = said.length ? said : asked;
  if (!name) return null;
  return (
    <DetailCard
      title={name}
      subTitle={more.join(' · ')}
      thumbnail={thumbnail}
      icon="atom_secondaryicon_merchant.svg"
    />
  );
}

/** A secret code that is still held goes along, also where the next page asks for none. */
const openNext = (destination: DestinationModel, body: JsonMap) =>
  gateMoneyAction(destination, (code) =>
    openDestination({
      ...destination,
      routeName: destination.routeName || '/BasicScreenPagePathChild',
      body: { ...body, ...secretCode.current(), ...code },
      // It has just been given.
      accessMode: undefined,
    }),
  );
