import { useEffect } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { OrganismList } from '@/engine/organism-list';
import { PageController } from '@/engine/page-controller';
import type { DestinationModel } from '@/entities/destination';
import { useRefresh } from '@/navigation/refresh';
import { TabBodySkeleton } from './skeleton';
import styles from './view.module.css';

/** What stands under a chip: the blocks of a page of its own. */
export function TabPage({ screenName, body }: DestinationModel) {
  const controller = useOwnCubit(() => new PageController({ params: { screenName, ...body } }));
  const { page, skeleton, failure } = useCubit(controller, (state) => state);
  useEffect(() => {
    void controller.load();
  }, [controller]);
  useRefresh(screenName, ({ body: params }) => controller.load({ params }));

  if (page) return <OrganismList organisms={page.organisms} screenName={screenName} />;
  if (failure) {
    return (
      <div className={styles.failure}>
        <ScreenEmptyData.failed failure={failure} buttonAction={() => controller.load()} />
      </div>
    );
  }
  return skeleton ? (
    <OrganismList organisms={skeleton.organisms} screenName={screenName} loading />
  ) : (
    <TabBodySkeleton />
  );
}
