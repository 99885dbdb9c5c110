import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { EditFavorites } from '@/templates/favorites/edit-favorites';

/** The wallet has one list of favourites, whatever list the server names. */
export default function EditFavoritePage(props: PageProps<'/EditFavoritePagePath'>) {
  return <EditFavorites {...props} guests target={{ cachedKey: Signal.favoriteServices }} />;
}
