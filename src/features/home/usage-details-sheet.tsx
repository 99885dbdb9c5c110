import { OrganismList } from '@/engine/organism-list';
import { isMap } from '@/entities/codecs';
import type { PageProps } from '@/navigation/routes';

/** The blocks that its destination has brought along. */
export default function UsageDetailsSheetPage({ data }: PageProps<'/UsageDetailsSheetPagePath'>) {
  const organisms = data.body?.organisms;
  return (
    <div style={{ paddingBlock: 'calc(16 * var(--h)) calc(12 * var(--h))' }}>
      <OrganismList organisms={isMap(organisms) ? organisms : undefined} />
    </div>
  );
}
