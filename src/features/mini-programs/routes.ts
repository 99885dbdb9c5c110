import type { ActionResponseDTO } from '@/entities/actions';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    /** Starts the program that the arguments' body names. */
    '/TcmppHomePagePath': Route<ArgumentsDataScreen>;
    /** Shows the running program again. */
    '/MiniProgramPage': Route;
    '/TcmppPaymentSuccessPagePath': Route<ActionResponseDTO>;
    '/TcmppPaymentFailedPagePath': Route<ActionResponseDTO>;
  }
}

// One file: whoever pays in a program has its result pages already, whatever becomes of the network.
const pages = pagesOf(() => import('./pages'));

registerRoutes({
  '/TcmppHomePagePath': { page: pages('TcmppHomePage'), accepts: anyone.args },
  '/MiniProgramPage': { page: pages('MiniProgramPage') },
  '/TcmppPaymentSuccessPagePath': { page: pages('PaymentSuccessPage'), accepts: anyone.answer },
  '/TcmppPaymentFailedPagePath': { page: pages('PaymentFailedPage'), accepts: anyone.answer },
});
