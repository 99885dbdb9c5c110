import { InnerServerPage } from '@/engine/server-page';
import type { DestinationModel } from '@/entities/destination';
import { TabBodySkeleton } from './skeleton';

/** What stands under a chip: the blocks of a page of its own. Another destination is another page. */
export function TabPage({ screenName, body }: DestinationModel) {
  const params = { screenName, ...body };
  return (
    <InnerServerPage key={JSON.stringify(params)} request={{ params }} placeholder={<TabBodySkeleton />} />
  );
}
