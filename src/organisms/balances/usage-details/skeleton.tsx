import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

export const OrgUsageDetailsListLoader = () => <RowsSkeleton />;
