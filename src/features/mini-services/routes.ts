import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone, walletCustomers } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    /** A service's reference, or arguments whose body describes one. */
    '/OpenServiceVuruzPage': Route<string | ArgumentsDataScreen>;
    /** A scanned text. */
    '/LoadingServiceByQRCodePage': Route<string>;
  }
}

registerRoutes({
  '/OpenServiceVuruzPage': {
    page: () => import('./devoze-service-page'),
    accepts: anyone.as<string | ArgumentsDataScreen>((given) => anyone.text(given) ?? anyone.args(given)),
    name: 'DevozeServiceRoute',
  },
  '/LoadingServiceByQRCodePage': {
    page: () => import('./loading-service-by-qr-code-page'),
    accepts: walletCustomers.text,
    name: 'LoadingServiceByQRCodeRoute',
  },
});
