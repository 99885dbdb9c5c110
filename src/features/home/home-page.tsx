import { ServerPage } from '@/engine/server-page';

export default function HomePage() {
  return <ServerPage request={{ params: { screenName: 'WELCOME' } }} hideAppBar />;
}
