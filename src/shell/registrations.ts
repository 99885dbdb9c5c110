import { registerOrganismsBy } from '@/engine/organisms';
import { registeredRoutes, registerRoutes } from '@/navigation/routes';
import { shellRoutes } from './routes';

// What templates and features register about themselves; their pages load when they are first opened.
import.meta.glob(['../templates/routes.ts', '../features/*/routes.ts'], { eager: true });

registerRoutes({ ...shellRoutes, ...registeredRoutes() });
registerOrganismsBy(() => import('./organisms'));
