import { refreshPage, useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

/** Where a block says that there is no wallet to use, home is asked for anew once one turns out to be there. */
export const useFoundWallet = (lacksWallet: boolean, onFound?: () => void): void =>
  useRefresh(lacksWallet ? Signal.walletFound : undefined, () => {
    onFound?.();
    refreshPage(Signal.home);
  });
