import { trackEvent } from '@/core/track-event';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { usePageController } from '@/engine/server-page';
import { findBlock } from '@/engine/unread-block';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { CardPurchase } from '@/organisms/offers/purchases/cards';
import { OrgSubscribeNowEntity } from '@/organisms/offers/subscribe/record';
import { OrgListCardDescriptionCounter } from '@/organisms/offers/ticket-counters/view';
import { OrgListTickets } from '@/organisms/offers/tickets/view';
import { CardStack } from '@/organisms/shared/card-stack';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';
import { tapOn } from '@/organisms/shared/taps';
import { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { OneBlockSheet } from '@/templates/one-block-sheet';
import { TitledServerPage } from '@/templates/titled-server-page';
import { useTicketDownload } from './ticket-download';

export const EventsTicketsBottomSheetPage = ({ data }: PageProps<'/EventTicketsBottomSheetPagePath'>) => (
  <OneBlockSheet
    request={{ params: data.body ?? {}, from: 'templateOfAnswer' }}
    views={{ org_card_description_ticketcounter: OrgListCardDescriptionCounter }}
    placeholder={<RowsSkeleton />}
    on={Signal.done}
  />
);

/** The tickets of one order. */
export function DetailTicketPage({ data: { body = {} } }: PageProps<'/TicketsPurchasedListPagePath'>) {
  const controller = usePageController({ params: body });
  const button = useCubit(controller, ({ page }) => findBlock(page?.organisms, 'org_sticked_button'));
  return (
    <TitledServerPage
      controller={controller}
      title={S.label_my_tickets}
      views={{ org_ticket: (props) => <OrgListTickets {...props} /> }}
      only="views"
      footer={button && <DownloadButton json={button} />}
    />
  );
}

function DownloadButton({ json }: OrganismProps) {
  const entity = useOrganism(OrgSubscribeNowEntity, json);
  const download = useTicketDownload();
  if (!entity) return null;
  const { label = '', destinationModel } = entity;
  const { body, track } = destinationModel ?? {};
  const onPressed = () => {
    trackEvent(track);
    download(body);
  };
  return (
    <PageButtons>
      <BasicButton label={label} onPressed={body && onPressed} />
    </PageButtons>
  );
}

/** The events for which the customer has tickets. */
export function MyTicketsPage({ data: { body = {} } }: PageProps<'/MyTicketsPagePath'>) {
  return (
    <TitledServerPage
      controller={usePageController({ params: body })}
      title={S.label_my_tickets}
      views={{ org_list_details_l_purchaseslist_events: (props) => <PurchasedEvents {...props} /> }}
      only="views"
    />
  );
}

const EVENTS_CHIP = 2;

function PurchasedEvents({ json }: OrganismProps) {
  const entity = useOrganism(OrgDetailsLListEntity, json);
  const download = useTicketDownload();
  if (!entity) return null;
  if (entity.isEmpty) {
    const index = entity.destinationModel?.index ?? 0;
    const showEvents = () =>
      openPage({
        routeName: '/DashboardPage',
        index,
        screenName: Signal.marketplaceChip,
        subIndex: EVENTS_CHIP,
      });
    return <EmptyBlock {...entity} onPressed={showEvents} />;
  }
  return (
    <OrganismSection>
      <CardStack items={entity.items ?? []} isLoose>
        {({ button, ...item }) => {
          const { body, track } = button?.destinationModel ?? {};
          const downloadTickets = () => {
            download(body);
            trackEvent(track);
          };
          return (
            <CardPurchase
              item={{ ...item, thumbnailAction: body && button?.thumbnail }}
              listType="events"
              onTap={tapOn(item)}
              iconLabel={S.label_download_tickets}
              onIcon={body && downloadTickets}
            />
          );
        }}
      </CardStack>
    </OrganismSection>
  );
}
