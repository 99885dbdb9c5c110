import { anyone } from '@/navigation/accepts';
import { replaceAll } from '@/navigation/navigate';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/OnBoarding': Route;
    '/onBoardingGuestPath': Route;
  }
}

const open = () => void replaceAll('/OnBoarding');

registerRoutes({
  '/OnBoarding': { page: () => import('./onboarding-page'), accepts: anyone.nothing, open },
  '/onBoardingGuestPath': { accepts: anyone.nothing, open },
});
