import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

export const OrgListContentTextLExpandableLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <RowsSkeleton sectionTitle={sectionTitle} gap={24} />
);
