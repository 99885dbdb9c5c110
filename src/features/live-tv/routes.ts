import { isGuest } from '@/app-state/access';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone, customers } from '@/navigation/accepts';
import { pagesOf, registerRoutes, type Target } from '@/navigation/routes';
import type { Channel, StreamingParams } from './channels';

declare module '@/navigation/routes' {
  interface Routes {
    '/CanMainPagePath': Route;
    '/CanUniversePagePath': Route;
    '/CanChannelsPagePath': Route<ArgumentsDataScreen>;
    '/CanMatchPagePath': Route<Channel>;
    '/CanStreamingPagePath': Route<StreamingParams, 'timeIsUp'>;
    '/ZarozeDiMainPagePath': Route;
    '/ZarozeDiChannelsPagePath': Route<ArgumentsDataScreen>;
    '/ZarozeDiMatchPagePath': Route<ArgumentsDataScreen>;
    '/ZarozeDiStreamingPagePath': Route<StreamingParams, 'timeIsUp'>;
    '/filterChannelsBottomSheetPagePath': Route<ArgumentsDataScreen>;
  }
}

/** The backend tells only customers about the tournament. */
const forCustomers = (target: Target): Target =>
  isGuest() ? { page: '/AccessModeBottomSheetPagePath', data: { mode: 'GUEST' } } : target;

const open = () => forCustomers({ page: '/CanUniversePagePath' });

const streamingPage = () => import('./streaming-page');

registerRoutes({
  '/CanMainPagePath': { accepts: customers.nothing, open },
  '/CanUniversePagePath': {
    page: () => import('./tournament-page'),
    accepts: customers.nothing,
    open,
    name: 'CanUniversePageRouteName',
  },
  '/CanChannelsPagePath': {
    page: () => import('./tournament-channels-page'),
    accepts: customers.args,
    open: (data) => forCustomers({ page: '/CanChannelsPagePath', data }),
    name: 'CanChannelsPageRouteName',
  },
  '/CanMatchPagePath': {
    page: pagesOf(() => import('./match-page'))('CanMatchPage'),
    name: 'CanMatchPageRouteName',
  },
  '/CanStreamingPagePath': { page: streamingPage, name: 'CanStreamingPageRouteName' },
  '/ZarozeDiMainPagePath': {
    page: () => import('./live-tv-page'),
    accepts: anyone.nothing,
    name: 'ZarozeDiMainPageRouteName',
  },
  '/ZarozeDiChannelsPagePath': {
    page: () => import('./channels-page'),
    accepts: anyone.args,
    name: 'ZarozeDiChannelsPageRouteName',
  },
  '/ZarozeDiMatchPagePath': {
    page: pagesOf(() => import('./match-page'))('ZarozeDiMatchPage'),
    accepts: anyone.args,
    name: 'ZarozeDiMatchPageRouteName',
  },
  '/ZarozeDiStreamingPagePath': { page: streamingPage, name: 'ZarozeDiStreamingPageRouteName' },
  '/filterChannelsBottomSheetPagePath': {
    page: pagesOf(() => import('@/templates/filter-sheet'))('ChannelsFilterSheet'),
    as: 'sheet',
    accepts: anyone.args,
    name: 'FlterChannelsBottomSheetPageRoute',
  },
});
