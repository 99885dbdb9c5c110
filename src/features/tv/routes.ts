import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone } from '@/navigation/accepts';
import { popTo } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';
import type { Asset, Channel } from './catalogue/asset';
import type { Season } from './catalogue/tile';

declare module '@/navigation/routes' {
  interface Routes {
    '/TavikTvPagePath': Route<ArgumentsDataScreen>;
    /** `sourceListCodename` names the row that the asset was chosen from. */
    '/TvVodPagePath': Route<{ asset: Asset; sourceListCodename?: string }>;
    '/TvSeriesPagePath': Route<{ asset: Asset }>;
    '/TvSeasonDialogPath': Route<{ seasons: Season[]; selected: Season }, Season>;
    /** `asset` is the programme that was tapped, if it wasn't the channel itself. */
    '/TvChannelPagePath': Route<{ channel: Channel; asset?: Asset }>;
    '/TvListOfListsPagePath': Route<{ pageCodename?: string; pageTitle?: string; logoUrl?: string }>;
    '/TvSectionPagePath': Route<{ name?: string; codename?: string }>;
    '/TvSearchPagePath': Route;
  }
}

const TV = '/TavikTvPagePath';

registerRoutes({
  '/TavikTvPagePath': {
    page: () => import('./pages/tv-page'),
    accepts: anyone.args,
    // The login lasts as long as this page: a second one would end it for the first.
    open: (data) => (popTo(TV) ? undefined : { page: TV, data }),
  },
  '/TvVodPagePath': { page: () => import('./pages/vod-page') },
  '/TvSeriesPagePath': { page: () => import('./pages/series-page') },
  '/TvSeasonDialogPath': { page: () => import('./pages/season-dialog'), as: 'dialog' },
  '/TvChannelPagePath': { page: () => import('./pages/channel-page') },
  '/TvListOfListsPagePath': { page: () => import('./pages/list-of-lists-page') },
  '/TvSectionPagePath': { page: () => import('./pages/section-page') },
  '/TvSearchPagePath': { page: () => import('./pages/search-page') },
});
