import { registerRoutes } from '@/navigation/routes';

registerRoutes({ '/WriteReviewScrenPagePath': { page: () => import('./write-review-page') } });
