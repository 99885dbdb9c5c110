import '@/features/onboarding/routes';
import '@/features/sign-in/routes';
import { registerOrganismsBy } from '@/engine/organisms';
import './routes';

// Only the routes that can be opened before the dashboard are here: it brings the others.
registerOrganismsBy(() => import('./organisms'));
