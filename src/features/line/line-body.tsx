import type { ComponentProps } from 'react';
import type { PageController } from '@/engine/page-controller';
import { ServerPageView, usePageController } from '@/engine/server-page';
import { readBlock } from '@/engine/unread-block';
import type { JsonMap } from '@/entities/codecs';
import type { StructuresDto } from '@/entities/structure';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';
import { type Names, useRefresh } from '@/navigation/refresh';

/** The server's page for `params`. A signal to one of `reloadsOn` loads it again, with its body in their place. */
export function useLinePage(params: JsonMap = {}, reloadsOn?: Names): PageController {
  const controller = usePageController({ params });
  useRefresh(reloadsOn, ({ body }) => reloadsOn && controller.loadAnew(body));
  return controller;
}

export const blocksOf = (page: StructuresDto | undefined) =>
  Object.values(page?.organisms ?? {}).map((block) => readBlock(block) ?? {});

/** The blocks of one of the line's pages, below a bar and a title that are the app's own. */
export const LineBody = (props: ComponentProps<typeof ServerPageView>) => (
  <ServerPageView
    hideAppBar
    hideTitle
    blocksOn={null}
    onPull="nothing"
    secondButton={{ title: S.label_btn_back, action: goBack }}
    {...props}
  />
);

/** A step at which the customer chooses or types: only the blocks of `views` show, and a failure says what it is. */
export const StepBody = (props: ComponentProps<typeof ServerPageView>) => (
  <LineBody only="views" secondButton={undefined} {...props} />
);

/** A step that is loaded again for the signals to the screen that it asks for. */
export function OwnScreenStep({ params = {} }: { params?: JsonMap }) {
  const { screenName } = params;
  return (
    <LineBody controller={useLinePage(params, typeof screenName === 'string' ? screenName : undefined)} />
  );
}
