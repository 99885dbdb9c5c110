import { useCubit } from '@/core/use-cubit';
import { FailedPage } from '@/design/feedback/empty-screen';
import { SkeletonGroup } from '@/design/feedback/skeleton';
import { OrganismList } from '@/engine/organism-list';
import type { PageRequest } from '@/engine/page-controller';
import { usePage } from '@/engine/server-page';
import { findBlock, readBlock } from '@/engine/unread-block';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import styles from './filter-sheet.module.css';

type Props = { data: ArgumentsDataScreen };

/** A sheet with the first of the server's blocks that is of one of these kinds. The block applies the choice itself. */
function FilterSheet({ data, from, kinds }: Props & Pick<PageRequest, 'from'> & { kinds: string[] }) {
  const controller = usePage({ params: data.body ?? {}, from });
  const { page, failure } = useCubit(controller, (state) => state);
  // The favourites' filter may go by another name: then its place tells it.
  const org1 = from === 'data' ? readBlock(page?.organisms?.org1) : undefined;
  const placed = (!page || org1) && { ...org1, organismName: kinds[0] };
  const filter = findBlock(page?.organisms, ...kinds) || placed;
  if (failure || !filter) {
    return <FailedPage failure={failure} buttonAction={() => controller.reload({ refresh: true })} />;
  }
  return (
    <SkeletonGroup loading={!page}>
      <div className={styles.filter}>
        <OrganismList organisms={{ filter }} loading={!page} />
      </div>
    </SkeletonGroup>
  );
}

export const TransactionFilterSheet = ({ data }: Props) => (
  <FilterSheet
    data={data}
    from="templateOfAnswer"
    kinds={['org_filter_category', 'org_filter_category_multiple']}
  />
);

export const FavoritesFilterSheet = ({ data }: Props) => (
  <FilterSheet data={data} from="data" kinds={['org_filter_category_multiple_choice']} />
);

export const ChannelsFilterSheet = ({ data }: Props) => (
  <FilterSheet data={data} from="template" kinds={['org_filter_category']} />
);
