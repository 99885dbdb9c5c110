import { useOwnCubit } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { FlowShell } from '@/templates/flow-shell';
import { PayMerchantFlow } from './pay-merchant-flow';

export default function PayMerchantPage({ data }: PageProps<'/PayMerchantPagePath'>) {
  const flow = useOwnCubit(() => new PayMerchantFlow(data.body ?? {}));
  return <FlowShell flow={flow} bar="plain" title={S.label_pay_merchant} hideKeyboardOnTap />;
}
