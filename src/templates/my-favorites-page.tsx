import { MainAppBar } from '@/design/page/main-app-bar';
import { ServerPage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { Signal } from '@/navigation/signals';

/** The customer's favourites of one kind: merchants, services or events. */
export default function MyFavoritesPage({ data }: { data: ArgumentsDataScreen }) {
  return (
    <ServerPage
      request={{ params: data.body ?? {} }}
      reloadsOn={Signal.myFavorites}
      title={data.title}
      appBar={!data.hideAppBar && <MainAppBar enableActionAvatarUser={false} />}
      onPull="nothing"
    />
  );
}
