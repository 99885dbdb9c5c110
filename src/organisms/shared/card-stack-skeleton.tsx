import { Skeleton } from '@/design/feedback/skeleton';
import { CardStack } from './card-stack';

type Props = { count: number; height: string; isLoose?: boolean };

export const CardStackSkeleton = ({ count, height, isLoose }: Props) => (
  <CardStack items={Array(count).fill(height)} isLoose={isLoose}>
    {() => <Skeleton height={height} />}
  </CardStack>
);
