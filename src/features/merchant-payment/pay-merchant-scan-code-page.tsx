import { track } from '@/core/analytics';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { useFlow } from '@/templates/flow-shell';
import { FAVORITE_MERCHANTS } from './merchant-api';
import { MerchantCodeEntry } from './merchant-code-entry';
import { PayMerchantFlow } from './pay-merchant-flow';
import { fillInMerchantOrPay } from './scan-to-pay';

/** The first page of the flow: whom the customer pays. */
export default function PayMerchantScanCodePage() {
  const flow = useFlow(PayMerchantFlow);
  const code = useCubit(flow, (state) => state.merchantIdentifier);

  return (
    <MerchantCodeEntry
      code={code}
      onChanged={flow.saveMerchantIdentifier}
      onScan={fillInMerchantOrPay(flow.saveMerchantIdentifier)}
      onContinue={() => navigate('/PayMerchantEnterAmountPagePath')}
    >
      <BasicButton
        buttonType="outlined"
        buttonColor="secondary"
        label={S.label_favorite_merchants_list}
        onPressed={openFavourites}
      />
    </MerchantCodeEntry>
  );
}

function openFavourites(): void {
  track('List Favorite Merchant Button Clicked', {
    organism_title: 'Pay merchant',
    organism_type: 'Pay merchant',
  });
  navigate('/MyFavouritesPagePath', {
    title: S.label_favorite_merchants,
    body: FAVORITE_MERCHANTS,
  });
}
