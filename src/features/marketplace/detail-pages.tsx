import type { ComponentProps } from 'react';
import { useCubit } from '@/core/use-cubit';
import { FailedPage, type FailedProps } from '@/design/feedback/empty-screen';
import { DetailsServiceClassicLoading } from '@/design/page/page-loaders';
import { ServerPage, usePageController } from '@/engine/server-page';
import { findBlock } from '@/engine/unread-block';
import type { JsonMap } from '@/entities/codecs';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { OrgSubscribeNow } from '@/organisms/offers/subscribe/view';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';
import { BareServerPage } from '@/templates/titled-server-page';

/**
 * The server's answer says which page it is. A signal's body is no request here: the same item is asked for again. What
 * has just been paid for isn't offered meanwhile.
 */
function useDetails(params: JsonMap, reloadsOn: string | string[]) {
  const controller = usePageController({ params, from: 'templateOfAnswer' });
  useRefresh([reloadsOn, Signal.done].flat(), ({ refresh }) => controller.reload({ refresh }));
  return controller;
}

const FailedWithBar = (props: FailedProps) => <FailedPage appBar {...props} />;

/** Its head, with the way back, is one of its blocks. */
const Details = (props: ComponentProps<typeof BareServerPage>) => (
  <BareServerPage placeholder={<DetailsServiceClassicLoading />} errorView={FailedWithBar} {...props} />
);

/** A service or a partner. */
export function DetailServicePage({
  data: { body = {}, itemId, entityType },
}: PageProps<'/DetailServicePage'>) {
  const params = body.type || body.reference ? body : { itemId, entityType };
  return <Details controller={useDetails(params, [Signal.serviceDetail, Signal.serviceReviewed])} />;
}

export function DetailEventPage({ data: { itemId, entityType } }: PageProps<'/EventDetailsPagePath'>) {
  const controller = useDetails({ itemId, entityType }, Signal.serviceDetail);
  const subscribe = useCubit(controller, ({ page }) => findBlock(page?.organisms, 'org_subscribe'));
  return (
    <Details
      controller={controller}
      blocksOn="EVENT_DETAILS"
      footer={
        subscribe && (
          <footer>
            <OrgSubscribeNow json={subscribe} />
          </footer>
        )
      }
    />
  );
}

export function ServiceActionPage({ data: { body = {} } }: PageProps<'/ServiceActionsBottomSheetPagePath'>) {
  return (
    <ServerPage
      controller={useDetails(body, Signal.serviceDetail)}
      blocksOn={null}
      hideTitle
      hideAppBar
      placeholder={<RowsSkeleton />}
    />
  );
}
