/*
 * Adds the wallet's access conditions to the quick actions that lead to money pages, according to
 * the customer of the call. `guarded` wraps a block, lets its `data` run as usual, then passes
 * each tile through `guardedTile`, which asks `accessOf` for the conditions.
 */
import type { Block, Customer, Json } from './kit';
import type { Destination } from './samples/sample';

/** Who may use the wallet, and what the others lack. */
export const accessOf = (customer?: Customer): Destination['access_mode'] => ({
  accessTo: 'WALLET',
  enable: customer?.secretCode ? 'true' : 'false',
  mode: customer ? 'HAS_NO_WALLET' : 'GUEST',
  enableSelfSubscription: 'true',
});

/**
 * Compared with `routeName` by exact match, so a renamed route must be changed here too.
 */
const MONEY_PAGES = ['/MoneyTransferWalletPagePath', '/PayMerchantPagePath', '/QrCodeDynamicPagePath'];

/** Quick actions that move money only for customers with a wallet. */
export const guarded = (quickActions: Block): Block => ({
  ...quickActions,
  data: (call) => {
    // A block without `data` yields an empty list of tiles rather than an error.
    const data = quickActions.data?.(call);
    const tiles = (data?.quickActions ?? []) as { destinationModel: Destination }[];
    return {
      ...data,
      quickActions: tiles.map((tile) => guardedTile(tile, call.customer)),
    } satisfies Json;
  },
});

function guardedTile(tile: { destinationModel: Destination }, customer?: Customer) {
  const { destinationModel } = tile;
  if (!MONEY_PAGES.includes(destinationModel.routeName ?? '')) return tile;
  // Copies instead of assigning, because destinations are shared between blocks and calls. With a
  // `secretCode`, `enable` is 'true'; a customer without one gets 'false' and HAS_NO_WALLET, and
  // no customer at all gives 'false' and GUEST.
  return { ...tile, destinationModel: { ...destinationModel, access_mode: accessOf(customer) } };
}
