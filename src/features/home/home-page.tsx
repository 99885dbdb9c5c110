import { Spoken } from '@/design/spoken';
import { ServerPage } from '@/engine/server-page';
import { S } from '@/l10n/texts';

const request = { params: { screenName: 'WELCOME' }, keep: true };

/** Its name is only spoken: customers see themselves greeted. */
export default function HomePage() {
  return (
    <>
      <h1>
        <Spoken>{S.label_home_navigation_bottom}</Spoken>
      </h1>
      <ServerPage request={request} hideAppBar />
    </>
  );
}
