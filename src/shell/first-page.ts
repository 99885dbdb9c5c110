import { session } from '@/api/session';
import { hasPendingLink } from '@/navigation/links';
import { registeredRoutes } from '@/navigation/routes';

/** Where the app begins for whoever holds the phone now. */
export async function firstPage(): Promise<string> {
  if (session.token || hasPendingLink()) return '/DashboardPage';
  return registeredRoutes()['/WelcomePage'] ? '/WelcomePage' : '/DashboardPage';
}
