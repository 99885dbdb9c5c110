import { isGuest } from '@/app-state/access';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { registerRoutes, type Target } from '@/navigation/routes';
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

const streaming = { page: () => import('./streaming-page') };

registerRoutes({
  '/CanMainPagePath': { accepts: accepts.nothing, open },
  '/CanUniversePagePath': { page: () => import('./tournament-page'), accepts: accepts.nothing, open },
  '/CanChannelsPagePath': {
    page: () => import('./tournament-channels-page'),
    accepts: accepts.args,
    open: (data) => forCustomers({ page: '/CanChannelsPagePath', data }),
  },
  '/CanMatchPagePath': { page: async () => ({ default: (await import('./match-page')).CanMatchPage }) },
  '/CanStreamingPagePath': streaming,
  '/ZarozeDiMainPagePath': { page: () => import('./live-tv-page'), accepts: accepts.nothing },
  '/ZarozeDiChannelsPagePath': { page: () => import('./channels-page'), accepts: accepts.args },
  '/ZarozeDiMatchPagePath': {
    page: async () => ({ default: (await import('./match-page')).ZarozeDiMatchPage }),
    accepts: accepts.args,
  },
  '/ZarozeDiStreamingPagePath': streaming,
  '/filterChannelsBottomSheetPagePath': {
    page: async () => ({ default: (await import('@/templates/filter-sheet')).ChannelsFilterSheet }),
    as: 'sheet',
    accepts: accepts.args,
    name: 'FlterChannelsBottomSheetPageRoute',
  },
});
