import { Spoken } from '@/design/text/spoken';
import { preloadKeptPage } from '@/engine/page-controller';
import { ServerPage, usePage } from '@/engine/server-page';
import { S } from '@/l10n/texts';

const request = { params: { screenName: 'WELCOME' }, keep: true };

export const preload = () => preloadKeptPage(request.params.screenName);

/** Its name is only spoken: customers see themselves greeted. */
export default function HomePage() {
  return (
    <>
      <h1>
        <Spoken>{S.label_home_navigation_bottom}</Spoken>
      </h1>
      <ServerPage controller={usePage(request)} hideAppBar />
    </>
  );
}
