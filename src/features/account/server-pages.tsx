import type { PageRequest } from '@/engine/page-controller';
import { usePage } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { TitledServerPage } from '@/templates/titled-server-page';
import { AccountBar } from './account-frame';

type Props = PageRequest & { title: string; signal?: string };

function AccountPage({ title, signal, ...request }: Props) {
  const controller = usePage(request, signal);
  const appBar = <AccountBar />;
  return <TitledServerPage controller={controller} title={title} appBar={appBar} secondButton={undefined} />;
}

export const MyFavoritesChoicePage = () => (
  <AccountPage
    title={S.label_my_favorites}
    params={{ screenName: 'MY_FAVORITES_CHOICE' }}
    from="templateAlone"
  />
);

export const PurchasesPage = () => (
  <AccountPage title={S.label_my_purchases} params={{ screenName: 'MY_PURCHASES' }} from="templateAlone" />
);

export const MyServicePage = ({ data: { body = {} } }: PageProps<'/MyServices'>) => (
  <AccountPage title={S.label_my_services} params={body} signal={Signal.myServices} />
);

export const MyGamingCornerPage = ({ data: { body = {} } }: PageProps<'/MyGaminCornerPagePath'>) => (
  <AccountPage title={S.title_gaming_corner} params={body} signal={Signal.gamingCorner} />
);
