import '@/templates/routes';

// What features register about themselves; their pages load when they are first opened.
import.meta.glob('../features/*/routes.ts', { eager: true });
