import { Spoken } from '@/design/text/spoken';
import { preloadKeptPage } from '@/engine/page-controller';
import { ServerPage, usePageController } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

const request = { params: { screenName: Signal.home }, keep: true };

export const preload = () => preloadKeptPage(request.params.screenName);

/** Its name is only spoken: customers see themselves greeted. */
export default function HomePage() {
  const controller = usePageController(request);
  // What a signal brings along is for the block of favourites, which hears it too: the page is always the same one.
  useRefresh(Signal.home, () => controller.reload());
  return (
    <>
      <h1>
        <Spoken>{S.label_home_navigation_bottom}</Spoken>
      </h1>
      <ServerPage controller={controller} hideAppBar />
    </>
  );
}
