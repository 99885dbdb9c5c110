import './routes';

// What features and blocks register about themselves; their pages and views load when they are first shown.
import.meta.glob(['../templates/routes.ts', '../features/*/routes.ts', '../organisms/*/register.ts'], {
  eager: true,
});
