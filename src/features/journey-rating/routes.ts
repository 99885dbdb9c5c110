import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/WriteReviewScrenPagePath': Route<ArgumentsDataScreen>;
  }
}

registerRoutes({
  '/WriteReviewScrenPagePath': { page: () => import('./write-review-page'), accepts: anyone.args },
});
