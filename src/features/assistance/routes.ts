import { accepts } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';
import type { CustomerServiceEntity } from './customer-service';

declare module '@/navigation/routes' {
  interface Routes {
    '/AssistancePagePath': Route;
    '/assistanceChat': Route;
    /** Is given the address of the web page on which claims are made, where there is one. */
    '/MyClaimsPagePath': Route<string | undefined>;
    '/CreateClaimPagePath': Route;
    '/CustomerServicePagePath': Route;
    '/DetailCustomerServicePagePath': Route<CustomerServiceEntity>;
    '/DetailCustomerServicePublicPage': Route<CustomerServiceEntity>;
  }
}

const contactPages = pagesOf(() => import('./contact-pages'));

registerRoutes({
  '/AssistancePagePath': { page: () => import('./assistance-page'), accepts: accepts.nothing },
  '/assistanceChat': { page: () => import('./chat-page'), accepts: accepts.nothing },
  '/MyClaimsPagePath': { page: () => import('./claim-list-page'), accepts: accepts.optional(accepts.text) },
  '/CreateClaimPagePath': { page: () => import('./create-claim-page'), accepts: accepts.nothing },
  '/CustomerServicePagePath': { page: () => import('./customer-service-page'), accepts: accepts.nothing },
  '/DetailCustomerServicePagePath': { page: contactPages('DetailCustomerServicePage') },
  '/DetailCustomerServicePublicPage': { page: contactPages('DetailCustomerServicePublicPage') },
});
