/** The refresh signals that the app itself sends or hears. The server sends the same texts: keep their spelling. */
export const Signal = {
  /** The wallet holds another sum, or has new movements. */
  walletData: 'MY_WALLET_REFRESH_DATA',
  walletBalance: 'REFRESH_MY_WALLET_BALANCE',
  walletBanner: 'MY_WALLET_REFRESH_BANNER',
  /** The wallet's page, for the account in `body`. */
  walletPage: 'MY_WALLET',
  /** The secret code is no longer held, or has changed. */
  lockWallet: 'REFRESH_MY_WALLET',
  verifyWallet: 'VERIFY_WALLET',
  verifyAndRefreshWallet: 'VERIFY_AND_RFRESEH_WALLET',
  walletScreen: 'MY_WALLET_SCREEN_REFRESH',
  favoriteServices: 'REFRESH_MY_BM_FAVORITES_DATA',
  transferMoney: 'TRANSFER_MONEY_WALLET',

  /** The line's blocks ask for their newer data. */
  lineData: 'MY_LINE_REFRESH_DATA',
  lineConsumptions: 'MY_LINE_REFRESH_MY_CONSUMPTIONS_DATA',
  lineBanner: 'MY_LINE_REFRESH_BANNER',
  /** The line's page, for the line in `body`. */
  linePage: 'MY_LINE',
  /** The line's whole page, as it was asked for. */
  lineScreen: 'MY_LINE_REFRESH_SCREEN_DATA',
  lineHistory: 'HISTORY_LIST',
  payBills: 'PAY_BILLS',
  dataPackages: 'DATA_PACKAGE_INFO_S',

  marketplacePage: 'MARKETPLACE_TAB',
  /** The marketplace is shown again. */
  marketplaceTabs: 'REFRESH_MARKETPLACE_TABS',
  /** Shows the tab of `index`. */
  marketplaceTab: 'MarketPlace',
  serviceDetail: '/DetailServicePage',
  serviceReviewed: 'DetailServiceRefresh',
  referral: 'REFERRAL',
  myFavorites: 'MY_FAVORITES',
  myServices: 'MY_SERVICES',
  gamingCorner: 'MY_GAMING_CORNER',

  home: 'WELCOME',
  claims: 'CLAIMS_LIST',
  /** With `tryAgain`, the form sends its claim again. */
  addClaim: 'ADD_CLAIM',
  shopLocator: '/ShopLocatorPagePath',
  tv: 'TAVIK_TV',
  /** A link has brought the sign-in code. */
  signInCode: '/verifyCodeOTPPage',
} as const;
