import { registerOrganismsBy } from '@/engine/organisms';
import './routes';

// What templates and features register about themselves; their pages load when they are first opened.
import.meta.glob(['../templates/routes.ts', '../features/*/routes.ts'], { eager: true });

registerOrganismsBy(() => import('./organisms'));
