import { MainAppBar } from '@/design/page/main-app-bar';
import { ServerPage, usePage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { Signal } from '@/navigation/signals';

/** The customer's favourites of one kind: merchants, services or events. */
export default function MyFavoritesPage({ data }: { data: ArgumentsDataScreen }) {
  return (
    <ServerPage
      controller={usePage({ params: data.body ?? {} }, Signal.myFavorites)}
      title={data.title}
      appBar={!data.hideAppBar && <MainAppBar enableActionAvatarUser={false} />}
      onPull="nothing"
    />
  );
}
