import { ServerPage } from '@/engine/server-page';
import { S } from '@/l10n/texts';

export const MyLinePage = () => (
  <ServerPage
    request={{ params: { screenName: 'MY_LINE' } }}
    title={S.label_my_line_navigation_bottom}
    hideAppBar
  />
);

export const MarketPlacePage = () => (
  <ServerPage
    request={{ params: { screenName: 'MARKETPLACE_TAB' } }}
    title={S.label_market_place_navigation_bottom}
    hideAppBar
  />
);
