import { registeredRoutes, registerRoutes } from '@/navigation/routes';
import { shellRoutes } from './routes';

// What templates, features and blocks register about themselves. Their pages and views load when first shown.
import.meta.glob(['../templates/routes.ts', '../features/*/routes.ts', '../organisms/*/register.ts'], {
  eager: true,
});

registerRoutes({ ...shellRoutes, ...registeredRoutes() });
