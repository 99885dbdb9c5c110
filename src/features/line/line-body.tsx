import type { ComponentProps } from 'react';
import { usePage } from '@/engine/server-page';
import { readBlock } from '@/engine/unread-block';
import type { JsonMap } from '@/entities/codecs';
import type { StructuresDto } from '@/entities/structure';
import { BareServerPage } from '@/templates/titled-server-page';

export const blocksOf = (page: StructuresDto | undefined) =>
  Object.values(page?.organisms ?? {}).map((block) => readBlock(block) ?? {});

/** A step at which the customer chooses or types: only the blocks of `views` show, and a failure says what it is. */
export const StepBody = (props: ComponentProps<typeof BareServerPage>) => (
  <BareServerPage only="views" secondButton={undefined} {...props} />
);

/** A step that is loaded again for the signals to the screen that it asks for. */
export const OwnScreenStep = ({ params = {} }: { params?: JsonMap }) => (
  <BareServerPage controller={usePage({ params })} />
);
