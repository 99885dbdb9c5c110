import { RowSkeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';

export const OrgListCardWalletSubAccountLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <RowSkeleton />
    <RowSkeleton />
    <RowSkeleton />
  </SectionSkeleton>
);
