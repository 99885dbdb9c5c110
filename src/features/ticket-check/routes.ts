import { customers } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/VerifyEventIdPagePath': Route;
    /** With the event's reference. */
    '/VerifyTicketsPagePath': Route<string>;
  }
}

registerRoutes({
  '/VerifyEventIdPagePath': {
    page: () => import('./event-page'),
    accepts: customers.nothing,
    name: 'VerifyEventIdPagePathRoute',
  },
  '/VerifyTicketsPagePath': {
    page: () => import('./tickets-page'),
    accepts: customers.text,
    name: 'VerifyTicketsPagePathRoute',
  },
});
