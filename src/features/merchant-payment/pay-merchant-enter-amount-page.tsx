import { amountOf } from '@/core/amount-texts';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination, openPage } from '@/navigation/destinations';
import { navigate, popToInFlow } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { DetailCard } from '@/organisms/shared/cards/detail-card';
import { AmountField, hintOf } from '@/payments/amount-step/amount-field';
import { AmountPage } from '@/payments/amount-step/amount-page';
import { AmountStep } from '@/payments/amount-step/amount-step';
import { useFlow } from '@/templates/flow-shell';
import { getPayMerchantDataPage, type PayMerchantPageData } from './merchant-api';
import { PayMerchantFlow } from './pay-merchant-flow';

type Props = PageProps<'/PayMerchantEnterAmountPagePath'>;

const CODE_PAGE = '/PayMerchantScanCodePagePath';

/** How much the merchant gets. With an amount from a link or a code, the customer goes straight on to the recap. */
export default function PayMerchantEnterAmountPage({ data = {}, close }: Props) {
  const { transfertMsisdn: merchantIdentifier, amountDefault: amount } = data;
  const flow = useFlow(PayMerchantFlow);
  const isLinked = !isBlank(merchantIdentifier);
  const merchantCode = isLinked ? merchantIdentifier : flow.state.merchantIdentifier;
  // Without a link, the server's own request may hold an amount, or name the merchant in another way.
  const named = isLinked
    ? { merchantCode, amount: amountOf(amount, 2) || amount }
    : merchantCode && { merchantCode };
  const step = useOwnCubit(
    () =>
      new AmountStep<PayMerchantPageData>({
        read: () => getPayMerchantDataPage({ ...flow.params, ...named }),
        boundsOf: (page) => page,
        amount,
      }),
  );
  useCubitListener(step, ({ page }, previous) => {
    if (page?.destinationModel && !previous.page && step.isValid) pay(page.destinationModel);
  });

  const pay = ({ screenName, entityType, routeName, body }: DestinationModel) =>
    openPage({ screenName, entityType, routeName, body: { ...body, amount: step.state.amount } });

  const payNow = ({ currency, merchant, destinationModel }: PayMerchantPageData) => {
    track('Pay Now Button Clicked', {
      organism_title: '',
      organism_type: 'org_sticked_buttons',
      currency,
      transfer_amount: step.state.amount,
      receiver_id: merchant?.subTitle || merchantCode,
    });
    if (destinationModel) pay(destinationModel);
  };

  const payWithLoan = (destination: DestinationModel) => {
    const { currency, from, type } = Object(destination.body?.params);
    const PARAMS = {
      MERCHANT_CODE: merchantCode,
      CURRENCY: currency,
      FROM: from,
      TOTAL_AMOUNT: step.state.amount,
      TYPE: type,
    };
    openDestination(destination, { body: { ...destination.body, input: { PARAMS } } });
  };

  /** A link leads past the page on which codes are typed. */
  const changeCode = () => {
    if (popToInFlow(CODE_PAGE)) return;
    flow.saveMerchantIdentifier(merchantCode ?? '');
    navigate(CODE_PAGE);
    close();
  };

  return (
    <AmountPage
      step={step}
      backTitle={S.label_change_code}
      onBack={changeCode}
      buttons={(page, isValid) => {
        const loan = page.devozeButton?.destinationModel;
        return (
          <>
            <BasicButton
              label={S.label_pay_merchant_now}
              onPressed={isValid ? () => payNow(page) : undefined}
            />
            {loan && (
              <BasicButton
                buttonType="outlined"
                buttonColor="secondary"
                label={page.devozeButton?.label || S.label_payment_facility}
                onPressed={isValid ? () => payWithLoan(loan) : undefined}
              />
            )}
          </>
        );
      }}
    >
      {({ merchant, currency, description, ...bounds }) => (
        <>
          <AmountField
            step={step}
            title={S.label_payment_amount}
            currency={currency}
            messageText={hintOf(bounds, currency, description)}
            autofocus
          />
          <DetailCard
            title={merchant?.title || S.label_merchant_code}
            subTitle={merchant?.subTitle || merchantCode}
            thumbnail={merchant?.thumbnail}
            icon="atom_secondaryicon_merchant.svg"
          />
        </>
      )}
    </AmountPage>
  );
}
