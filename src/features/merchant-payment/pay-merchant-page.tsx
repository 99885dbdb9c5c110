import { useOwnCubit } from '@/core/use-cubit';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import { InnerPages } from '@/navigation/router/page-stack';
import type { PageProps } from '@/navigation/routes';
import { PayMerchantContext, PayMerchantFlow } from './pay-merchant-flow';

export default function PayMerchantPage({ data }: PageProps<'/PayMerchantPagePath'>) {
  const flow = useOwnCubit(() => new PayMerchantFlow(data.body ?? {}));
  return (
    <PayMerchantContext value={flow}>
      <CommonScaffold hideKeyboardOnTap appBar={<CommonAppBar leadingButton title={S.label_pay_merchant} />}>
        <InnerPages />
      </CommonScaffold>
    </PayMerchantContext>
  );
}
