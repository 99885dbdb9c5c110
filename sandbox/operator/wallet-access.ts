import { type Block, type Customer, slice } from '../kit/kit';
import type { Destination } from '../samples/sample';

/** Three wrong secret codes block a wallet. */
export const walletAccess = slice(() => ({ blocked: false }));

/** Who may use the wallet, and what the others lack. */
export const accessOf = (customer?: Customer): Destination['access_mode'] => ({
  accessTo: 'WALLET',
  enable: customer?.secretCode ? 'true' : 'false',
  mode: customer ? 'HAS_NO_WALLET' : 'GUEST',
  enableSelfSubscription: 'true',
});

const MONEY_PAGES = [
  '/MoneyTransferWalletPagePath',
  '/PayMerchantPagePath',
  '/QrCodeDynamicPagePath',
  '/MyBillsMainPage',
  '/OpenServiceVuruzPage',
];

/** Customers without a line buy for others there. */
const SIGNED_IN_PAGES = ['/TopUpMainPage', '/ByPassMainPage', '/DataPackageMainPage'];

/** Quick actions that move money only for customers with a wallet. */
export const guarded = (quickActions: Block): Block => ({
  ...quickActions,
  data: (call) => {
    const data: { quickActions?: { destinationModel: Destination }[] } = quickActions.data?.(call) ?? {};
    return { ...data, quickActions: data.quickActions?.map((tile) => guardedTile(tile, call.customer)) };
  },
});

function guardedTile(tile: { destinationModel: Destination }, customer?: Customer) {
  const { destinationModel } = tile;
  if (!customer && SIGNED_IN_PAGES.includes(destinationModel.routeName ?? '')) {
    return {
      ...tile,
      destinationModel: { ...destinationModel, access_mode: { accessTo: 'LINE', mode: 'GUEST' } },
    };
  }
  if (!MONEY_PAGES.includes(destinationModel.routeName ?? '')) return tile;
  return { ...tile, destinationModel: { ...destinationModel, access_mode: accessOf(customer) } };
}
