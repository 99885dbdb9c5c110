import { useEffect } from 'react';
import { useOwnCubit } from '@/core/use-cubit';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { usePage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { requestOf } from '@/templates/basic-screen';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { OnBoard } from '@/templates/on-board';
import { TitledServerPage } from '@/templates/titled-server-page';
import { ServicePiBloc } from './service-pi-bloc';

export function ServicePiMainPage({ data }: PageProps<'/ServicePiPagePath'>) {
  const flow = useOwnCubit(() => new ServicePiBloc(data.body));
  useEffect(() => void flow.load(), [flow]);
  return <FlowShell flow={flow} />;
}

export function ServicePiOnboardPage() {
  const flow = useFlow(ServicePiBloc);
  const begin = () => {
    // What has failed behind the introduction gets another try before it is told, even for a moment.
    if (flow.state.failure) void flow.load();
    navigate('/ServicePiConfigPagePath');
  };
  const pages = [
    S.description_welcome_pi,
    S.description_payments_pi,
    S.description_expenses_pi,
    S.label_security_pi,
  ].map((description, index) => ({
    img: `/assets/image/onboarding_bm${index + 1}.png`,
    title: S.label_welcome_pi,
    description,
  }));
  return (
    <CommonScaffold appBar={<CommonAppBarSliver title={S.label_title_service_pi} />}>
      <OnBoard pages={pages} onDone={begin} />
    </CommonScaffold>
  );
}

const ServicePiConnectScreen = ({ data, title }: { data: ArgumentsDataScreen; title: string }) => (
  <TitledServerPage controller={usePage(requestOf(data), data.screenName)} title={title} />
);

export const ServicePiConnectPage = ({ data }: PageProps<'/ServicePiConnectPagePath'>) => (
  <ServicePiConnectScreen data={data} title={S.label_title_service_pi} />
);

export const ListTransactionPage = ({ data }: PageProps<'/ListTransactionPiPagePath'>) => (
  <ServicePiConnectScreen data={data} title={S.label_last_transactions_pi} />
);
