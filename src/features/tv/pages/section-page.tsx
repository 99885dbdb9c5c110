import { useCallback } from 'react';
import { useLoaded } from '@/engine/use-loaded';
import type { PageProps } from '@/navigation/routes';
import { getAllAssetsForSection } from '../catalogue/sections';
import { AssetGrid } from '../views/assets';
import { LoadingIndicator, Notice, PageFailed, PageTitle, TvScaffold } from '../views/frame';

/** All that a row holds. */
export default function SectionPage({ data: { name, codename } }: PageProps<'/TvSectionPagePath'>) {
  const {
    value: assets,
    failure,
    retry,
  } = useLoaded(useCallback(() => getAllAssetsForSection(codename), [codename]));
  return (
    <TvScaffold testId={`common_section_container - ${name}`}>
      {!assets && !failure && <LoadingIndicator />}
      {failure && <PageFailed failure={failure} onRetry={retry} />}
      {assets && <PageTitle title={name} />}
      {assets && (assets.length ? <AssetGrid assets={assets} /> : <Notice />)}
    </TvScaffold>
  );
}
