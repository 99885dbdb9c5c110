import { registerRoutes } from '@/navigation/routes';

registerRoutes({ '/OnBoarding': { page: () => import('./onboarding-page') } });
