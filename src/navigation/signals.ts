/**
 * The refresh signals that the app itself sends or hears. The server sends the same texts: keep their spelling.
 *
 * They are sent by what customers do, by payments and by the server, never by a page or block that loads itself. A page
 * that loads again tells its blocks by a signal of its own (`PageController`).
 */
export const Signal = {
  // Names of the server's screens: the page loads again, with the parameters in `body` if there are any.
  home: 'WELCOME',
  /** `body` names another account. */
  wallet: 'MY_WALLET',
  /** `body` names another line. */
  line: 'MY_LINE',
  marketplace: 'MARKETPLACE_TAB',
  serviceDetail: '/DetailServicePage',
  lineHistory: 'HISTORY_LIST',
  payBills: 'PAY_BILLS',
  dataPackages: 'DATA_PACKAGE_INFO_S',
  transferMoney: 'TRANSFER_MONEY_WALLET',
  referral: 'REFERRAL',
  myFavorites: 'MY_FAVORITES',
  myServices: 'MY_SERVICES',
  gamingCorner: 'MY_GAMING_CORNER',
  claims: 'CLAIMS_LIST',
  /** With `tryAgain`, the form sends its claim again. */
  addClaim: 'ADD_CLAIM',
  shopLocator: '/ShopLocatorPagePath',
  tv: 'TAVIK_TV',

  // What has happened: whoever shows something of it asks again.
  /** The wallet holds another sum or has new movements, or its tab is pulled down or shown again. */
  walletChanged: 'MY_WALLET_REFRESH_DATA',
  /** The line's credit, allowances or passes are others, or its tab is pulled down or shown again. */
  lineChanged: 'MY_LINE_REFRESH_DATA',
  /**
   * A payment, or the answer to one, went through, or may have: what it was for isn't shown as if it hadn't. With `refresh`
   * for views that were open when it was confirmed, which begin anew; those that have come since keep what was chosen.
   */
  done: 'OPERATION_DONE',
  /** A cash-out was rejected, or may have been. No money has moved. */
  cashOutRejected: 'CASH_OUT_REJECTED',
  /** An operation was refused, or its answer got lost: a page may show what no longer holds. */
  notDone: 'OPERATION_NOT_DONE',
  /** The app was in the background for so long that pages may be out of date. */
  longAway: 'BACK_AFTER_LONG',
  favoriteServices: 'REFRESH_MY_BM_FAVORITES_DATA',
  serviceReviewed: 'DetailServiceRefresh',
  /** The secret code is no longer held, or has changed. */
  lockWallet: 'REFRESH_MY_WALLET',
  /** The wallet's tab is shown again, or who may use it has changed. */
  verifyWallet: 'VERIFY_WALLET',
  /** The server knows a wallet to be open of which the pages from before may say otherwise. */
  walletFound: 'WALLET_FOUND',
  marketplaceShown: 'REFRESH_MARKETPLACE_TABS',
  /** A link leads to the marketplace's chip of `index`. */
  marketplaceChip: 'MarketPlace',
  /** A link has brought the sign-in code. */
  signInCode: '/verifyCodeOTPPage',

  // The server alone sends these.
  verifyAndRefreshWallet: 'VERIFY_AND_RFRESEH_WALLET',
  walletScreen: 'MY_WALLET_SCREEN_REFRESH',
  walletBalance: 'REFRESH_MY_WALLET_BALANCE',
  walletBanner: 'MY_WALLET_REFRESH_BANNER',
  lineScreen: 'MY_LINE_REFRESH_SCREEN_DATA',
  lineConsumptions: 'MY_LINE_REFRESH_MY_CONSUMPTIONS_DATA',
  lineBanner: 'MY_LINE_REFRESH_BANNER',
} as const;

/** The pages to load again once a service has been ended. */
export const SHOWING_SUBSCRIPTIONS = [Signal.serviceDetail, Signal.myServices, Signal.gamingCorner];
