// Only the routes that can be opened before the dashboard are here: it brings the others, and all blocks.
import '@/features/onboarding/routes';
import '@/features/sign-in/routes';
import './routes';
