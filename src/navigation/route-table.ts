import { resetAccess } from '@/app-state/access';
import { isBlank, plainText } from '@/core/text';
import { ActionResponseDTO } from '@/entities/actions';
import type { AccessMode } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { openBrowserTab } from './links/browser-tab';
import { closeTopPage, openPages, type PageToOpen, popToRoot, push, resetTo } from './router/router';

type OnResult = (result: unknown) => void;

type Row<Data> = {
  /** What the path must be given; anything else counts as nothing. */
  accepts: (data: unknown) => data is Data;
  /** Opens without data too. */
  optional?: true;
  /** What is opened, or done; without it, the page registered at the path itself is opened with the data. */
  open?(data: Data, onResult?: OnResult): PageToOpen | undefined;
};

const isObject = (data: unknown): data is object => typeof data === 'object' && data !== null;
const isAnswer = (data: object): data is ActionResponseDTO =>
  'destination' in data || 'subscriptionStatus' in data || 'screenData' in data;
const isArguments = (data: unknown): data is ArgumentsDataScreen => isObject(data) && !isAnswer(data);
const isText = (data: unknown): data is string => typeof data === 'string';

const optional = true;
const nothing = { accepts: (data: unknown): data is undefined => data === undefined, optional } as const;
const args = { accepts: isArguments };
const text = { accepts: isText };
const flag = { accepts: (data: unknown): data is boolean => typeof data === 'boolean' };
/** A record of the feature that the page belongs to, or an action's answer: never a page's arguments. */
const recordOf = <Data extends object>() => ({
  accepts: (data: unknown): data is Data => isObject(data) && !('routeName' in data),
});
const record = recordOf<object>();
const answer = recordOf<ActionResponseDTO>();

const does = (action: () => void) => ({
  ...nothing,
  open: () => {
    action();
    return undefined;
  },
});

const opens = (page: string) => ({ ...args, open: (data: ArgumentsDataScreen) => ({ page, data }) });

/** A new flow that begins with this page of it. */
const opensInside = (flow: string, page: string) => ({
  ...args,
  open: (data: ArgumentsDataScreen) => ({ page: flow, data: {}, inner: { page, data } }),
});

/** What the in-app web page is opened with. It never puts a token into an address. */
export type WebPageData = {
  arguments: ArgumentsDataScreen;
  /** The page is for the signed-in customer, or for whoever holds the destination's own token. */
  access?: 'customer' | 'specificToken';
};

const webPage = (data: WebPageData) => ({ page: '/InAppWebViewPage', data });

const browserTab = {
  ...args,
  open: (data: ArgumentsDataScreen) => {
    const isPayment = !isBlank(data.paymentStatus) && data.body?.screenData !== undefined;
    if (isPayment) return webPage({ arguments: data });
    if (isBlank(data.url) || openBrowserTab(plainText(data.url))) return undefined;
    return webPage({ arguments: data });
  },
};

const MERCHANT = '/PayMerchantPagePath';
const merchantIsOpen = () => openPages()[0] === MERCHANT;

const ACCESS = '/AccessModeBottomSheetPagePath';

/** The access sheet tells whether access was granted. After a refusal it comes again and says why. */
function openAccessSheet(rule: Partial<AccessMode> | undefined, onResult?: OnResult): PageToOpen {
  const onAnswer = (granted: unknown) => {
    if (granted === true) onResult?.(true);
    else push({ page: ACCESS, data: { mode: '', accessTo: rule?.accessTo, enable: false } });
  };
  return { page: ACCESS, data: rule ?? {}, onResult: rule ? onAnswer : undefined };
}

/**
 * Every path that destinations, links and features can ask for. The pages themselves come from the features'
 * own `routes.ts`.
 */
export const routeTable = {
  '/Auth': does(() => {
    resetAccess();
    resetTo({ page: '/WelcomePage' });
  }),
  '/onBoardingGuestPath': does(() => resetTo({ page: '/OnBoarding' })),
  '/OnBoarding': does(() => resetTo({ page: '/OnBoarding' })),
  '/DashboardPage': does(() => resetTo({ page: '/DashboardPage' })),
  '/back': does(closeTopPage),
  '/backToRoot': does(popToRoot),
  '/goToLogin': {
    ...nothing,
    open: () => {
      closeTopPage();
      return { page: '/VerifyPhoneNumberPage' };
    },
  },
  '/AppRefresh': does(() => resetTo({ page: '/Splash' })),
  '/assistanceChat': nothing,
  '/DeepLink': {
    ...text,
    open: (link: string) => {
      import('./links/follow-link').then(({ openPageLink }) => openPageLink(link));
      return undefined;
    },
  },

  // Sign-in
  '/VerifyPhoneNumberPage': nothing,
  '/verifyCodeOTPPage': {
    ...text,
    open: (phone: string) => ({ page: '/verifyCodeOTPPage', data: { phone } }),
  },

  // Pages that the server describes
  '/BasicScreenPagePath': args,
  '/BasicScreenPagePathChild': args,
  '/BasicBottomSheetPath': args,
  '/BasicBottomSheetRouterPath': {
    ...args,
    open: (data: ArgumentsDataScreen) => ({
      page: '/BasicBottomSheetRouterPath',
      data,
      inner: { page: '/BasicScreenPagePathChild', data },
    }),
  },
  '/TransactionStatusPagePath': {
    accepts: (data: unknown): data is ArgumentsDataScreen | ActionResponseDTO => isObject(data),
    open: (data: ArgumentsDataScreen | ActionResponseDTO) => {
      const page = '/TransactionStatusPagePath';
      if (!('body' in data)) return { page, data };
      const { data: answer } = ActionResponseDTO.safeParse(data.body);
      return answer && { page, data: answer };
    },
  },

  // Shared pages
  '/SubscriptionFailedPage': answer,
  '/SubscriptionSuccessPage': answer,
  '/WebViewWithAuthorizationPagePath': {
    ...args,
    open: (data: ArgumentsDataScreen) =>
      webPage({ arguments: data, access: isBlank(data.specificToken) ? 'customer' : 'specificToken' }),
  },
  '/InAppWebViewPage': browserTab,
  '/WebViewPage': browserTab,
  '/InAppBrowser': browserTab,
  /** The address of a picture. */
  '/FullScreenImagePage': text,
  '/FullScreenMediaPage': {
    ...args,
    open: ({ itemId = '', body }: ArgumentsDataScreen) => ({
      page: '/FullScreenMediaPage',
      data: {
        urlVideo: itemId,
        autoPlay: body?.autoPlay === true,
        backgroundThumbnail: body?.backgroundThumbnail,
      },
    }),
  },
  '/AccessModeBottomSheetPagePath': { ...recordOf<Partial<AccessMode>>(), optional, open: openAccessSheet },
  '/FullScreenStoryPage': {
    ...args,
    open: ({ body }: ArgumentsDataScreen) =>
      Array.isArray(body?.listStories) && Number.isInteger(body.index)
        ? {
            page: '/FullScreenStoryPage',
            data: {
              listStories: body.listStories,
              index: body.index,
              isFromDeepLink: body.isFromDeepLink === true,
            },
          }
        : undefined,
  },
  '/termsAndConditionsPagePath': args,

  // Secret code
  '/PinPadPagePath': record,
  '/ChangeMySecretCodePagePath': nothing,
  '/EnterSecretCodePagePath': nothing,
  '/EnterNewSecretCodePagePath': nothing,
  '/ConfirmNewSecretCodePagePath': nothing,
  '/ChangeSecretSuccessPagePath': nothing,
  '/ChangeSecretEchecPagePath': text,
  '/AuthBiometricsPagePagePath': nothing,
  '/BiometricsAuthBottomSheetPath': nothing,

  // Wallet
  '/otherWalletAccountsPagePath': args,
  '/MyWalletTransactionPagePath': args,
  '/TransactionReceiptPagePath': args,
  '/DevozeServicesByCategoryPagePath': args,
  '/MixteServiceChoicePagePath': args,
  '/TransactionBmSuccessPagePath': answer,
  '/EditFavoritePagePath': args,
  '/CustomizeFavoritesFilterPagePath': args,
  '/TransactionsHistoryPagePath': args,
  '/WalletPayPath': args,
  '/filterTransactionsBottomSheetPagePath': args,

  // Merchant payment
  '/PayMerchantPagePath': {
    ...args,
    open: (data: ArgumentsDataScreen) => (merchantIsOpen() ? undefined : { page: MERCHANT, data }),
  },
  '/PayMerchantFromPartnerPagePath': {
    ...args,
    open: (data: ArgumentsDataScreen) => ({
      page: MERCHANT,
      data,
      inner: { page: '/PayMerchantEnterAmountPagePath', data: {} },
    }),
  },
  '/PayMerchantEnterAmountPagePath': {
    ...args,
    optional,
    open: (data: ArgumentsDataScreen = {}) => {
      const page = '/PayMerchantEnterAmountPagePath';
      const amount = { page, data: { merchantIdentifier: data.transfertMsisdn, amount: data.amountDefault } };
      return merchantIsOpen() ? amount : { page: MERCHANT, data, inner: amount };
    },
  },
  '/QrCodeDynamicPagePath': nothing,
  '/QrCodeDynamicWithTogglePagePath': nothing,

  // Money and data transfer
  '/transferDataPage': {
    ...args,
    open: (data: ArgumentsDataScreen) => {
      if (!data.body) return undefined;
      const inner =
        data.body.entityType === 'BALANCES' ? undefined : { page: '/DataTransferSelectNumberPath' };
      return { page: '/transferDataPage', data, inner };
    },
  },
  '/DataTransferSelectNumberPath': text,
  '/MoneyTransferWalletPagePath': {
    ...args,
    optional,
    open: (data: ArgumentsDataScreen = {}) => {
      const inner = {
        TRANSFER_MONEY_INTER_ACCOUNTS: { page: '/selectInterAccountPage', data: data.body ?? {} },
        TRANSFER_MULTIPLE: { page: '/SelectMultiContactPagePath', data },
      }[data.entityType ?? ''];
      return { page: '/MoneyTransferWalletPagePath', data, inner };
    },
  },
  '/MultipleTransferStatusPagePath': args,
  '/SelectCurrencyPagePath': args,
  '/SelectMoneyPagePath': args,
  '/SelectContactWalletPagePath': nothing,
  '/DataTransferChooseContactPath': nothing,
  '/SelectMultiContactPagePath': args,

  // The customer's line
  '/myTransactionPage': args,
  '/myConsumptionPage': args,
  '/OtherLinesBottomSheetPagePath': args,
  '/filterBottomSheetPagePath': args,
  '/MyLineOfferDetailsPagePath': args,
  '/ByPassMainPage': {
    ...args,
    open: (data: ArgumentsDataScreen) => {
      const page = '/ByPassMainPage';
      if (data.body?.entityType === 'BUY_PASS') {
        return { page, data, inner: { page: '/PassByCategoryPage', data } };
      }
      const forOthers = data.entityType === 'BUY_PASS_OTT';
      return { page, data, inner: forOthers ? { page: '/PassSelectContactPagePath' } : undefined };
    },
  },
  '/ContactChoicePage': nothing,
  '/PassTypePage': args,
  '/PassByCategoryPage': opensInside('/ByPassMainPage', '/PassByCategoryPage'),
  '/BuyPassCategoryPathDeeplink': opensInside('/ByPassMainPage', '/PassTypePage'),
  '/TopUpMainPage': {
    ...args,
    open: (data: ArgumentsDataScreen) => ({
      page: '/TopUpMainPage',
      data,
      inner: data.entityType === 'TOP_UP_OTT' ? { page: '/TopUpSelectContactPagePath' } : undefined,
    }),
  },
  '/TopUpContactChoicePage': nothing,
  '/TopUpTypesPage': args,
  '/TopUpTypesPageDeeplink': opensInside('/TopUpMainPage', '/TopUpTypesPage'),
  '/AmountChoicePage': args,
  '/MoneyTransfertPagePath': args,
  '/MoneyTransfertAmountChoicePath': args,
  '/MyBillsMainPage': args,
  '/PayMyBillsPagePath': record,
  '/ScanCardPagePath': args,
  '/SosPagePath': args,
  '/SosCategoryPagePath': nothing,
  '/CreditSosPagePath': args,
  '/HistoryListPagePath': args,
  '/DataPackageMainPage': args,
  '/ContactChoiceBuyDataPage': nothing,
  '/DataPackagePage': args,
  '/PaymentMethodChoicePagePath': args,
  '/TopUpSelectContactPagePath': nothing,
  '/PassSelectContactPagePath': nothing,
  '/BuyDataSelectContactPagePath': nothing,
  '/CreditSosDeeplinkPagePath': opensInside('/SosPagePath', '/CreditSosPagePath'),
  '/WriteReviewScrenPagePath': args,
  '/VerifySecretCodePagePath': args,
  '/MoreFeaturesPage': args,

  // Account
  '/AccountTab': nothing,
  '/PurchasePage': nothing,
  '/MyInformationsPage': nothing,
  '/changeAvatarPage': nothing,
  '/MyServices': args,
  '/SettingsPage': nothing,
  '/RatingPage': nothing,
  '/TrustBadgePagePath': nothing,
  '/MainAboutPage': nothing,
  '/MyFavoritesChoicePath': nothing,
  '/MyFavouritesPagePath': args,
  '/LanguagePage': nothing,
  '/MyBrivonMoneyPage': nothing,
  '/SharePagePath': { ...text, optional },
  '/LogRemotePage': nothing,
  '/themePagePath': nothing,
  '/MyGaminCornerPagePath': args,
  '/MyTransactionReceipPagePath': args,

  // Assistance
  '/AssistancePagePath': nothing,
  '/ServiceBottomSheetPagePath': nothing,
  '/CityBottomSheetPagePath': nothing,
  '/CreateClaimPagePath': nothing,
  '/MyClaimsPagePath': { ...text, optional },
  '/CustomerServicePagePath': nothing,
  '/DetailCustomerServicePagePath': record,
  '/ShopLocatorPagePath': flag,
  '/StoreDetailsPagePath': args,

  // Marketplace and referral
  '/ItemsByCategoryPage': args,
  '/EventDetailsPagePath': args,
  '/DetailServicePage': args,
  '/PartnersDetailsPagePath': opens('/DetailServicePage'),
  '/RecapSubscriptionPage': args,
  '/ServiceActionsBottomSheetPagePath': args,
  '/EventActionsBottomSheetPagePath': opens('/ServiceActionsBottomSheetPagePath'),
  '/ContactSectionBottomSheet': opens('/ServiceActionsBottomSheetPagePath'),
  '/PartnerActionsBottomSheetPagePath': opens('/ServiceActionsBottomSheetPagePath'),
  '/WriteReviewBottomSheetPagePath': args,
  '/AllRatingReviewPagePath': record,
  '/EventTicketsBottomSheetPagePath': args,
  '/MyTicketsPagePath': args,
  '/TicketsPurchasedListPagePath': args,
  '/ReferralMainPagePath': args,
  '/ReferralPagePath': nothing,
  '/ReferralSelectionPagePath': args,
  '/ReferralContactSelectPagePath': nothing,
  '/ReferralEarningsPagePath': args,
  '/referralEarningsFilterPagePath': args,
  '/ReferralContactPagePath': args,
  '/ResidentialOffersPagePath': args,
  '/DetailResidentialOffersPagePath': args,
  '/ResidentialOffersMultipleBottomSheetPagePath': args,
  '/PdfPagePath': args,
  '/UnsubscribeServicePagePath': args,
  '/referralContactsFilterPagePath': args,

  // Sign-up for a money account
  '/SelfSubscriptionPagePath': { ...flag, optional },
  '/SelfSubscriptionMyIdDetailsPagePath': nothing,
  '/SelfSubscriptionMyIdTypesPagePath': nothing,
  '/SelfSubscriptionVerifyPicPagePath': nothing,
  '/SelfSubscriptionAccessCameraPagePath': nothing,
  '/SelfSubscriptionVerifyOtpPagePath': nothing,
  '/SelfSubscriptionSignaturePagePath': nothing,
  '/SelfSubscriptionContinueToTheBranchPagePath': nothing,
  '/SelfSubscriptionCreatePinPadPagePath': { ...record, optional },
  '/SelfSubscriptionSuccessPagePath': nothing,
  '/SelfSubscriptionFinalStepPagePath': nothing,
  '/SelfSubscriptionEnterNewSecretCodePagePath': nothing,
  '/SelfSubscriptionConfirmNewSecretCodePagePath': nothing,
  '/SelfSubscriptionChangeSecretSuccessPagePath': nothing,
  '/SelfSubscriptionEchecPagePath': nothing,

  // Favourites and payment aliases
  '/ServicePiPagePath': args,
  '/ServicePiConnectPagePath': args,
  '/ServicePiConfigPagePath': nothing,
  '/ListTransactionPiPagePath': args,
  '/TransferMoneyPiPagePath': args,
  '/EditFavoritePageDevuPath': args,
  '/CustomizeFavoritesFilterPageDevuPath': args,
  '/UsageDetailsSheetPagePath': args,
  '/EditServicesPageDevuPath': args,

  // Notifications, tickets, search
  '/SearchPagePath': nothing,
  '/NotificationPath': nothing,
  '/VerifyEventIdPagePath': nothing,
  '/VerifyTicketsPagePath': text,
  '/WithdrawalConfirmationPage': record,

  // Mini-services and mini-programs
  '/OpenServiceVuruzPage': {
    accepts: (data: unknown): data is ArgumentsDataScreen | string => isText(data) || isArguments(data),
  },
  '/LoadingServiceByQRCodePage': text,
  '/TcmppPaymentFailedPagePath': answer,
  '/TcmppPaymentSuccessPagePath': answer,
  '/TcmppHomePagePath': args,

  // Television
  '/CanMainPagePath': nothing,
  '/CanUniversePagePath': nothing,
  '/CanChannelsPagePath': args,
  '/CanMatchPagePath': record,
  '/CanStreamingPagePath': record,
  '/ZarozeDiMainPagePath': nothing,
  '/ZarozeDiChannelsPagePath': args,
  '/ZarozeDiMatchPagePath': args,
  '/ZarozeDiStreamingPagePath': record,
  '/filterChannelsBottomSheetPagePath': args,
  '/TavikTvPagePath': args,
} satisfies Record<string, Row<unknown>>;

type RoutePath = keyof typeof routeTable;

/** What the path must be given. Of a path that the server names, nothing is known. */
export type DataOf<Path extends string> = Path extends RoutePath
  ? (typeof routeTable)[Path] extends { accepts: (data: unknown) => data is infer Data }
    ? Data
    : never
  : unknown;
