import { ServerPage } from '@/engine/server-page';

const request = { params: { screenName: 'WELCOME' }, keep: true };

export default function HomePage() {
  return <ServerPage request={request} hideAppBar />;
}
