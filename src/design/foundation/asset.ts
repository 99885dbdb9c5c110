import { settings } from '@/core/settings';
import { commonAssets } from './common-assets';
import { isDark } from './theme';

export const FoundationAssets = {
  /** Reads the theme of this moment: a view that shows the picture draws again by `useDark`, as `Icon` does. */
  getAsset(name: string, onDark = isDark()): string {
    const folder = commonAssets.has(name) ? 'common' : onDark ? 'dark' : 'light';
    return `/${settings.moduleAssetsPath}assets/vectors/${folder}/${name}`;
  },

  assetsPathForIcon(name: string, onDark?: boolean): string {
    return FoundationAssets.getAsset(name || 'container_transparent.svg', onDark);
  },

  assetsPathForLottie(name: string): string {
    return `/assets/lottie/${name}`;
  },
};
