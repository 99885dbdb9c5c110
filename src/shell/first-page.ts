import { session } from '@/api/session';
import { registeredRoutes } from '@/navigation/routes';

export const firstPage = async (): Promise<string> =>
  session.token || !registeredRoutes()['/WelcomePage'] ? '/DashboardPage' : '/WelcomePage';
