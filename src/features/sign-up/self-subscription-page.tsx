import { useEffect } from 'react';
import { useOwnCubit } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { FlowShell } from '@/templates/flow-shell';
import { isCodeAwaited } from './awaited-code';
import { SelfSubscriptionBloc } from './self-subscription-bloc';

export default function SelfSubscriptionPage({ data: isBrivon }: PageProps<'/SelfSubscriptionPagePath'>) {
  const bloc = useOwnCubit(() => new SelfSubscriptionBloc(isBrivon));
  useEffect(() => {
    void bloc.load();
    // Over the form, for whoever would rather begin anew.
    if (isCodeAwaited()) navigate('/SelfSubscriptionVerifyOtpPagePath');
  }, [bloc]);
  return <FlowShell flow={bloc} bar="plain" title={S.label_self_subscription} hideKeyboardOnTap />;
}
