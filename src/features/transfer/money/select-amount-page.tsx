import { ok } from 'neverthrow';
import { useEffect, useRef, useState } from 'react';
import { session } from '@/api/session';
import { offeredAmountOf } from '@/core/amount-texts';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { DropdownInput } from '@/design/inputs/dropdown-input';
import { ContentRow } from '@/design/text/content-text';
import { useCheck } from '@/engine/submission';
import type { Price } from '@/entities/price';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { TwoColumns } from '@/organisms/shared/two-columns';
import { OrgTopUpLoader } from '@/organisms/transactions/top-up/skeleton';
import { SuggestionTopUp } from '@/organisms/transactions/top-up/view';
import { AmountField, hintOf } from '@/payments/amount-step/amount-field';
import { AmountPage } from '@/payments/amount-step/amount-page';
import { AmountStep } from '@/payments/amount-step/amount-step';
import { checkEligibility } from '@/payments/amount-step/check-eligibility';
import { AmountSwitch, WithdrawalFee } from '@/payments/amount-step/withdrawal-fee';
import { AvailableBalance } from '@/payments/masked-balance/available-balance';
import { useFlow } from '@/templates/flow-shell';
import type { MoneyTransferDataPage } from '../transfer-api';
import { type ContactInfo, loadTransfer, MoneyTransferFlow, type Transfer, updateBody } from './transfer';

const PATH = '/SelectMoneyPagePath';
type Props = Pick<PageProps<typeof PATH>, 'data'>;

const trackTap = (event: string, organism_type: string, more?: object) =>
  track(event, { organism_title: 'Money transfer', organism_type, ...more });

const currencyOf = ({ price, walletBalance, balance }: MoneyTransferDataPage) =>
  (price ?? walletBalance?.price ?? balance)?.currency ?? '';

const reasonsOf = ({ type, reasons = [] }: MoneyTransferDataPage) => (type === 'IRT' ? reasons : []);

/** Begins anew when the last page of a transfer leads back to it. */
export default function SelectAmountPage({ data }: Props) {
  const [round, setRound] = useState(0);
  const names = [Signal.transferMoney, data.screenName, data.body?.screenName].filter(Boolean).map(String);
  useRefresh(names, ({ refresh }) => refresh && setRound(round + 1));
  // What this page has said means nothing on another. That the session has ended does.
  useEffect(() => () => void (session.token && messenger.hideSnackbar()), []);
  return <SelectAmount key={round} data={data} />;
}

function SelectAmount({ data }: Props) {
  const flow = useFlow(MoneyTransferFlow);
  const step = useOwnCubit(
    () =>
      new AmountStep<Transfer>({
        read: async () => (data.transfer ? ok(data.transfer) : loadTransfer(data)),
        boundsOf: ({ page }) => page,
        amount: flow.amountDefault,
      }),
  );
  const amount = useCubit(step, (state) => state.amount);
  const check = useCheck();
  const [reason, setReason] = useState<string>();
  const [paysFee, setPaysFee] = useState(false);
  const [isTotal, setIsTotal] = useState(false);
  const [totalAmount, setTotalAmount] = useState('');
  /** The switch was turned on before the balance was known. */
  const awaitsTotal = useRef(false);
  const balance = useRef<{ reveal: () => void }>(null);

  const changeAmount = (typed: string) => {
    const before = step.state.amount;
    step.changeAmount(typed);
    if (step.state.amount === before) return;
    awaitsTotal.current = false;
    setPaysFee(false);
  };
  const replaceAmount = (chosen: string) => {
    setIsTotal(false);
    changeAmount(chosen);
  };
  const takeTotal = (total: string) => {
    awaitsTotal.current = false;
    setIsTotal(true);
    step.changeAmount(total);
  };
  const switchTotal = (isOn: boolean) => {
    hideKeyboard();
    if (!isOn) replaceAmount('');
    else if (totalAmount) takeTotal(totalAmount);
    else {
      awaitsTotal.current = true;
      balance.current?.reveal();
    }
  };
  const noteBalance = (value: string) => {
    const total = offeredAmountOf(value);
    if (!total) return;
    setTotalAmount(total);
    if (awaitsTotal.current) takeTotal(total);
  };

  const transferNow = ({ page, contactInfo, isInterAccount, body: soFar }: Transfer) => {
    hideKeyboard();
    const body = updateBody(soFar, { amount, reason, withTax: isInterAccount ? undefined : paysFee });
    const goOn = () => {
      // A second tap.
      if (!pagesOnTop().includes(PATH)) return;
      trackTap('Transfer Now Button Clicked', 'org_sticked_buttons', {
        receiver_id: contactInfo?.msisdn ?? '',
        transfer_amount: amount,
        total_price: totalAmount,
        currency: currencyOf(page),
      });
      if (!page.destinationModel) return messenger.showErrorSnackbar();
      messenger.hideSnackbar();
      const { screenName, entityType, routeName } = page.destinationModel;
      openPage({ screenName, entityType, routeName: routeName || '/RecapSubscriptionPage', body });
    };
    if (!page.checkAmountEligibility) return goOn();
    void check(() => checkEligibility({ ...page.destinationModel, body }), goOn);
  };

  return (
    <AmountPage
      step={step}
      placeholder={<OrgTopUpLoader />}
      buttons={(transfer, isValid) => (
        <>
          {transfer.isInterAccount ? (
            <AmountSwitch label={S.label_transfer_total_amount} value={isTotal} onChanged={switchTotal} />
          ) : (
            transfer.page.showToggle && (
              <WithdrawalFee
                body={{ otherMsisdn: null, ...data.body }}
                amount={amount}
                isPaid={paysFee}
                isForEach={!transfer.contactInfo}
                onChanged={(isOn) => setPaysFee(isOn && step.state.amount === amount)}
              />
            )
          )}
          <BasicButton
            label={S.label_money_transfer_btn}
            onPressed={
              isValid && (reason || !reasonsOf(transfer.page).length)
                ? () => transferNow(transfer)
                : undefined
            }
          />
        </>
      )}
    >
      {({ page, contactInfo, isInterAccount, senderWalletId }) => (
        <>
          {contactInfo && <Recipient {...contactInfo} subTitle={page.subTitle} />}
          <AvailableBalance
            ref={balance}
            walletBalance={page.walletBalance}
            walletId={senderWalletId}
            onBalance={isInterAccount ? noteBalance : undefined}
          />
          <AmountField
            step={step}
            onChanged={changeAmount}
            title={contactInfo || isInterAccount ? S.label_amount_transfer : S.label_amount_for_each}
            currency={currencyOf(page)}
            messageText={hintOf(page, currencyOf(page))}
          />
          <Suggestions prices={page.suggestions?.slice(0, 4)} amount={amount} onChosen={replaceAmount} />
          {reasonsOf(page).length > 0 && (
            <DropdownInput
              labelText={S.label_reason}
              items={reasonsOf(page).map((value) => ({ value, label: value }))}
              selectedValue={reason}
              onChanged={(chosen) => {
                setReason(chosen);
                trackTap('Transfer Reason Selected', 'org_form_elements', { reason_selected: chosen });
              }}
            />
          )}
        </>
      )}
    </AmountPage>
  );
}

function Recipient({ name, msisdn = '', subTitle }: ContactInfo & { subTitle?: string }) {
  const number = useReadableNumber(msisdn);
  return (
    <div>
      <ContentRow
        subtitle={name}
        title={isBlank(subTitle) ? number : subTitle}
        showDivider
        verticalMargin="calc(4 * var(--h))"
        trailing={
          <BasicButton
            buttonType="text"
            buttonColor="secondary"
            label={S.label_change}
            iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_down_outlined-1.svg' }}
            onPressed={() => {
              trackTap('Change Number Button Clicked', 'mol_content_text_l');
              navigate('/SelectContactWalletPagePath');
            }}
          />
        }
      />
    </div>
  );
}

type SuggestionsProps = { prices?: Price[]; amount: string; onChosen: (amount: string) => void };

function Suggestions({ prices = [], amount, onChosen }: SuggestionsProps) {
  const selected = prices.find(({ value }) => offeredAmountOf(value) === amount);
  if (!prices.length) return null;
  return (
    <TwoColumns itemHeight="var(--suggestion-top-up-card-small-height)">
      {each(prices, (price) => (
        <SuggestionTopUp
          price={price}
          isSelected={price === selected}
          onTap={() => onChosen(offeredAmountOf(price.value))}
        />
      ))}
    </TwoColumns>
  );
}
