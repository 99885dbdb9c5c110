import { usePage } from '@/engine/server-page';
import type { PageProps } from '@/navigation/routes';
import { TitledServerPage } from '@/templates/titled-server-page';

export default function StoreDetailsPage({ data }: PageProps<'/StoreDetailsPagePath'>) {
  return <TitledServerPage controller={usePage({ params: data.body ?? {} }, data.screenName)} />;
}
