import { ServerPage } from '@/engine/server-page';

const serverTab = (screenName: string) => () => (
  <ServerPage request={{ params: { screenName } }} hideAppBar />
);

export const MyLinePage = serverTab('MY_LINE');
export const MarketPlacePage = serverTab('MARKETPLACE_TAB');
