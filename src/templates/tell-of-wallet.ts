import { forgetServerCache } from '@/api/access';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

/**
 * The pages of the tabs say who may use a wallet: they are asked for anew when the customer has just got theirs, or has
 * unlocked it.
 */
export async function tellOfWallet(): Promise<void> {
  await forgetServerCache();
  refreshPage(Signal.verifyWallet, { refresh: true });
  for (const page of [Signal.home, Signal.lineChanged, Signal.marketplace]) refreshPage(page);
}
