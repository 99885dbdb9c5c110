import { ServerPage } from '@/engine/server-page';
import { S } from '@/l10n/texts';

export const MyLinePage = () => (
  <ServerPage
    request={{ params: { screenName: 'MY_LINE' } }}
    title={S.label_my_line_navigation_bottom}
    hideAppBar
  />
);
