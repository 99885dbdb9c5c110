import { err, ok } from 'neverthrow';
import { type Outcome, ParseException, RemoteException } from './failures';
import { isMap, type JsonMap } from './parse-json';

const text =
  (key: string, otherwise = '') =>
  (json: JsonMap) =>
    typeof json[key] === 'string' ? json[key] : otherwise;

/** A text without which no request can be right: any other kind of value spoils the whole configuration. */
const soundText = (key: string) => (json: JsonMap) => {
  if (json[key] !== undefined && typeof json[key] !== 'string') throw new TypeError(`${key} is no text`);
  return json[key] ?? '';
};

const flag =
  (key: string, otherwise = false) =>
  (json: JsonMap) =>
    typeof json[key] === 'boolean' ? json[key] : otherwise;

const integer =
  <Otherwise extends number | undefined>(key: string, otherwise: Otherwise) =>
  (json: JsonMap): number | Otherwise =>
    Number.isInteger(json[key]) ? (json[key] as number) : otherwise;

const list =
  <Item>(key: string, isItem: (item: unknown) => item is Item) =>
  (json: JsonMap): readonly Item[] | undefined => {
    const value = json[key];
    return Array.isArray(value) && value.every(isItem) ? value : undefined;
  };

const isText = (item: unknown) => typeof item === 'string';
const isInteger = (item: unknown): item is number => Number.isInteger(item);
const isRange = (item: unknown): item is { start: string; end: string } =>
  isMap(item) && isText(item.start) && isText(item.end);
/** A mini-program is at its `url`, or is a `site` of the second origin. */
const isProgram = (item: unknown): item is { miniAppId: string; name: string; url?: string; site?: string } =>
  isMap(item) && isText(item.miniAppId) && isText(item.name) && isText(item.site ?? item.url);

const texts = (key: string) => (json: JsonMap) => list(key, isText)(json) ?? [];
const object = (key: string) => (json: JsonMap) => (isMap(json[key]) ? json[key] : undefined);

const FIELDS = {
  /** The backend's own address; empty with the sandbox. Requests reach it through the gateway. */
  baseUrl: soundText('base_url'),
  tenantId: soundText('tenantId'),
  releaseVersion: text('releaseVersion'),
  /** What the backend knows this release by, and compares with the version that it announces. */
  buildNumber: (json: JsonMap) => (/^\d+$/.test(String(json.build_number)) ? String(json.build_number) : '1'),
  country: text('country'),
  /** What the wallet’s currency may be called: a link’s amount in any other is left out, and texts show amounts grouped. */
  currencyNames: texts('currency_names'),
  lang: text('lang', 'fr'),
  listLangSupported: texts('list_lang_supported'),
  enableGeneralLog: flag('enable_general_log', true),
  moduleAssetsPath: text('moduleAssetsPath'),
  baseUrlAsset: text('base_url_asset'),
  appStoreId: text('app_store_id'),

  listCachesScreen: texts('list_caches_screen'),
  cacheOptionsMaxStaleDurationMinutes: integer('cache_options_max_stale_duration_minutes', 90),

  deeplinkHost: text('deeplink_host'),
  baseHostDeepLink: text('base_host_deep_link'),
  pagesHost: text('pages_host'),
  /** The hosts whose pages the gateway relays: they alone may learn who the customer is. */
  webPageHosts: texts('web_page_hosts'),
  baseUrlDevoze: text('base_url_devoze'),
  baseUrlZarozeDi: text('base_url_zaroze_di'),
  /** Partners whose mini-services the server redirects itself. */
  namedMiniServices: texts('named_mini_services'),
  miniPrograms: list('mini_programs', isProgram),

  otpClassic: flag('otp_classic', true),
  enableReferral: flag('enable_referral'),
  lengthNumPhone: integer('length_num_phone', 15),
  authFormatInput: flag('auth_format_input', true),
  authTimerDurationResend: integer('auth_timer_duration_resend', 60),
  additionalValidPhoneNumbers: list('additional_valid_phone_numbers', isRange),

  attemptsNumber: text('attempts_number'),
  secretCodeLength: (json: JsonMap) => {
    const length = json.secret_code_length;
    const number = typeof length === 'string' && /^\d+$/.test(length) ? Number(length) : length;
    return isInteger(number) ? number : 4;
  },
  /** Whether the backend expects the secret code of a credit transfer encrypted. */
  creditXferEncSecret: flag('credit_xfer_enc_secret'),
  /** Encrypts secret codes where the server names no key: an RSA key as Base64 of its DER form. */
  secretCodePublicKey: text('secret_code_public_key'),
  specificPinPadEncryptRsa: flag('specific_pin_pad_encrypt_rsa'),
  forgotPinCodeEnabled: flag('forgot_pin_code_enabled'),
  timeoutPinpadWriteSession: integer('timeout_pinpad_write_session', undefined),
  refUnlockWalletAccount: flag('ref_unlock_wallet_account'),

  amountDecimalDigitsLength: integer('amountDecimalDigitsLength', undefined),
  customChoiceAmountTopUp: integer('custom_choice_amount_top_up', undefined),
  /** The lengths that a merchant code may have; undefined allows any. */
  listRegExpPayMerchant: list('list_reg_exp_pay_merchant', isInteger),
  showMyQrCodeSection: flag('showMyQrCodeSection'),
  allowScanQrCodeScratchCard: flag('allowScanQrCodeScratchCard'),
  showPendingTransactionCounter: flag('show_pending_transaction_counter'),
  consumptionCardTitleLinesNumber: integer('consumptionCardTitleLinesNumber', 1),
  maxLengthInputSearchContact: integer('max_length_input_search_contact', 15),

  allowCustomerService: flag('allow_customer_service', true),
  hideContactAgent: flag('hideContactAgent'),
  allowClaims: flag('allowClaims'),
  isFaqActivated: flag('isFaqActivated'),
  dimeloDomainName: text('dimelo_domain_name'),
  mapStyleUrl: text('map_style_url'),
  /** All that the page's policy depends on. */
  reachable: (json: JsonMap) =>
    String([json.stream_origins, json.map_origins, json.map_style_url].filter(Boolean)),

  selfSubscription: object('self_subscription'),
  selfSubscriptionTelco: object('self_subscription_telco'),
  specificForm: flag('specificForm'),
  activationTimerDurationResend: integer('auth_timer_duration_resend', 30),
  /** The secret code that the backend gives every new wallet. */
  provisionalSecretCode: text('provisional_secret_code'),
};

type Settings = { readonly [Name in keyof typeof FIELDS]: ReturnType<(typeof FIELDS)[Name]> };

function read(json: JsonMap): Settings {
  return Object.fromEntries(
    Object.entries(FIELDS).map(([name, field]) => [name, field(json)]),
  ) as unknown as Settings;
}

/** What this build is configured to do. Until it is loaded, every setting has its default. */
export const settings: Settings = read({});

/** Tests call it with the keys that matter to them. */
export function applyConfiguration(json: unknown): void {
  if (!isMap(json)) throw new TypeError('the configuration is no object');
  Object.assign(settings, read(json));
}

export async function loadSettings(): Promise<Outcome<void>> {
  let answer: string;
  try {
    const response = await fetch('/assets/cfg/ci_prod_env.json', { signal: AbortSignal.timeout(30_000) });
    if (!response.ok) return err(new RemoteException('serverUndefined', { httpStatus: response.status }));
    answer = await response.text();
  } catch (error) {
    return err(new RemoteException('timeout', { httpStatus: -1, rootException: error }));
  }
  try {
    applyConfiguration(JSON.parse(answer));
    return ok();
  } catch (error) {
    return err(new ParseException(error));
  }
}

export function checkLangSupportedApp(language: string): string {
  return settings.listLangSupported.includes(language) ? language : settings.lang;
}

/** The phone's own language where the app speaks it. */
export const getDefaultLangApp = () => checkLangSupportedApp(navigator.language.split('-')[0] ?? '');
