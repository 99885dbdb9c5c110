import { anyone } from '@/navigation/accepts';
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
  '/AssistancePagePath': { page: () => import('./assistance-page'), accepts: anyone.nothing },
  '/assistanceChat': { page: () => import('./chat-page'), accepts: anyone.nothing },
  '/MyClaimsPagePath': { page: () => import('./claim-list-page'), accepts: anyone.optional(anyone.text) },
  '/CreateClaimPagePath': { page: () => import('./create-claim-page'), accepts: anyone.nothing },
  '/CustomerServicePagePath': { page: () => import('./customer-service-page'), accepts: anyone.nothing },
  '/DetailCustomerServicePagePath': { page: contactPages('DetailCustomerServicePage') },
  '/DetailCustomerServicePublicPage': { page: contactPages('DetailCustomerServicePublicPage') },
});
