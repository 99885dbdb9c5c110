import { useCallback } from 'react';
import { SkeletonGroup } from '@/design/feedback/skeleton';
import { useLoaded } from '@/engine/use-loaded';
import type { PageProps } from '@/navigation/routes';
import { getSections, TV_GUIDE_PAGE } from '../catalogue/sections';
import { AssetRowSkeleton } from '../views/assets';
import { PageFailed, PageTitle, TvScaffold } from '../views/frame';
import { Logo } from '../views/pictures';
import { Sections } from '../views/sections';

/** A brand's page, or the guide. */
export default function ListOfListsPage({ data }: PageProps<'/TvListOfListsPagePath'>) {
  const { pageCodename } = data;
  const load = useCallback(() => getSections(pageCodename), [pageCodename]);
  const { value, failure, retry } = useLoaded(load, { renews: pageCodename === TV_GUIDE_PAGE });
  return (
    <TvScaffold testId="list_of_lists_container">
      {failure ? (
        <PageFailed failure={failure} onRetry={retry} />
      ) : (
        <>
          <PageTitle title={data.pageTitle} picture={<Logo url={data.logoUrl} />} />
          {value ? (
            <div data-testid={`list_of_lists - ${pageCodename}`}>
              <Sections sections={value} />
            </div>
          ) : (
            <SkeletonGroup loading>
              <AssetRowSkeleton />
              <AssetRowSkeleton />
              <AssetRowSkeleton />
            </SkeletonGroup>
          )}
        </>
      )}
    </TvScaffold>
  );
}
