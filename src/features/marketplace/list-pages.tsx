import { ServerPage, usePage, usePageController } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { BareServerPage, TitledServerPage } from '@/templates/titled-server-page';

export const MarketPlacePage = () => (
  <ServerPage
    controller={usePage({ params: { screenName: Signal.marketplace } }, Signal.marketplaceShown)}
    title={S.label_market_place_navigation_bottom}
    hideAppBar
    secondButton={{ title: S.label_back_to_home, action: goBack }}
  />
);

export function ItemsByCategoryPage({ data: { body = {}, title } }: PageProps<'/ItemsByCategoryPage'>) {
  return <TitledServerPage controller={usePageController({ params: body })} title={title} titleLines={2} />;
}

/** The list of the offers, and each one's own page. */
export function ResidentialOffersPage({
  data: { body = {}, title },
}: PageProps<'/ResidentialOffersPagePath'>) {
  const controller = usePageController({ params: body });
  return (
    <TitledServerPage controller={controller} title={title} titleIfNone={S.label_my_line_offer_details} />
  );
}

export function ResidentialOffersMultiplePage({
  data: { body = {} },
}: PageProps<'/ResidentialOffersMultipleBottomSheetPagePath'>) {
  return <BareServerPage controller={usePageController({ params: body })} />;
}
