import { useOwnCubit } from '@/core/use-cubit';
import { usePageController } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { BareServerPage } from '@/templates/titled-server-page';
import { ReferralBloc } from './referral-bloc';

export function ReferralMainPage({ data }: PageProps<'/ReferralMainPagePath'>) {
  const flow = useOwnCubit(() => new ReferralBloc(data.body ?? {}));
  return <FlowShell flow={flow} title={S.label_title_referral} resizeToAvoidBottomInset={false} />;
}

export function ReferralPage() {
  const flow = useFlow(ReferralBloc);
  useRefresh(Signal.referral, () => flow.resetContacts());
  return <BareServerPage controller={usePageController({ params: flow.entryParams })} />;
}
