import { MainAppBar } from '@/design/page/main-app-bar';
import { ServerPage, usePage } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';

/** The services of one kind, such as bills to pay. */
export const DevozeServicesByCategoryPage = ({
  data,
  close,
}: PageProps<'/DevozeServicesByCategoryPagePath'>) => (
  <ServerPage
    controller={usePage({ params: data.body ?? {} }, data.screenName)}
    title={data.title}
    appBar={<MainAppBar />}
    onPull="nothing"
    secondButton={{ title: S.label_btn_back, action: close }}
  />
);

export const LastTransactionPage = (props: PageProps<'/MyWalletTransactionPagePath'>) => (
  <DevozeServicesByCategoryPage {...props} data={{ ...props.data, title: S.label_my_transaction }} />
);

/** The ways into a service that has several. */
export const MixteServiceChoicePage = ({ data }: PageProps<'/MixteServiceChoicePagePath'>) => (
  <ServerPage controller={usePage({ params: data.body ?? {} })} />
);
