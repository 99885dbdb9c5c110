import type { AppException } from '@/core/failures';
import type { NumberFault } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';

const wrongCode = () =>
  isBlank(settings.attemptsNumber)
    ? S.label_invalid_secret_code
    : S.label_message_error_pin_invalide_1(settings.attemptsNumber);

/** Why the server takes no secret code. After "unfit" another new one will do. */
type CodeRefusal = 'wrong' | 'lastAttempt' | 'blocked' | 'outdated' | 'neverChanged' | 'unfit' | 'oldKeypad';

/** What the codes of the operator's systems mean to the customer, and what they say of the secret code. */
const BUSINESS_CODES: Record<string, [text?: () => string, secretCode?: CodeRefusal]> = {
  'BR_200_200-190': [() => S.label_message_error_pin_to_be_changed, 'outdated'],
  'BR_200_200-191': [wrongCode, 'wrong'],
  'BR_200_200-192': [wrongCode, 'lastAttempt'],
  'BR_200_200-193': [() => S.label_message_error_pin_invalide_3, 'blocked'],
  'BR_200_200-PIN_EXPIRED': [() => S.label_message_error_pin_expired, 'outdated'],
  'BR_200_200-PIN_INCORRECT_1': [wrongCode, 'wrong'],
  'BR_200_200-PIN_INCORRECT_2': [wrongCode, 'lastAttempt'],
  'BR_200_200-PIN_INCORRECT_3': [() => S.label_message_error_pin_incorrect_3, 'blocked'],
  'BR_200_200-PIN_SAMEASPREVIOUS': [() => S.label_message_error_pin_sameas_previous, 'unfit'],
  'BR_200_200-PIN_POLICYNOTRESPECTED': [() => S.label_message_error_pin_policy_not_respected, 'unfit'],
  'BR_200_200-PIN_NOTNUMERIC': [
    () => S.label_message_error_pin_not_numeric(settings.secretCodeLength),
    'unfit',
  ],
  'BR_200_200-PIN_NEVERCHANGED': [() => S.label_message_error_pin_never_changed, 'neverChanged'],
  'BR_200_200-PIN_SAMEASDEFAULT': [() => S.label_message_error_pin_sameas_default, 'unfit'],
  'BR_200_200-KEYPAD_EXPIRED': [undefined, 'oldKeypad'],
  'BR_200_200-USER_BARRED': [() => S.label_user_blocked_message, 'blocked'],
  'BR_200_200-101': [() => S.label_client_nexiste_pas],
  'BR_200_200-111': [() => S.label_client_invalide],
  BR_100_400: [() => S.label_having_account],
  BR_110_400: [() => S.label_chansim_in_less_72],
  BR_120_400: [() => S.label_transaction_pending],
  BR_130_400: [() => S.label_politically_exposed],
  BR_140_400: [() => S.label_more_account],
};

function known(failure: AppException) {
  const { businessCode = '' } = (failure.type === 'remote' && failure.serverError) || {};
  return Object.hasOwn(BUSINESS_CODES, businessCode) ? BUSINESS_CODES[businessCode] : undefined;
}

/** Whether the app knows what a refusal is about. */
export const isKnownRefusal = (failure: AppException): boolean => known(failure) !== undefined;

export const codeRefusalOf = (failure: AppException): CodeRefusal | undefined => known(failure)?.[1];

/** Backends have words of their own for a secret code that they don't take: any that the app doesn't know may be one. */
export function mayRefuseCode(failure: AppException): boolean {
  if (isKnownRefusal(failure)) return codeRefusalOf(failure) !== undefined;
  return failure.fate === 'refused' || (failure.type === 'remote' && !!failure.serverError?.businessCode);
}

/** The server's reason, where it has refused: asking again can't help. */
export const refusalOf = (failure?: AppException): string | undefined =>
  failure?.fate === 'refused' ? messageOf(failure, '') || undefined : undefined;

/** What to tell the customer of a failure, in the language of the moment. `unexplained` is for one without a reason. */
export function messageOf(failure: AppException, unexplained = S.general_error): string {
  if (failure.type !== 'remote') return unexplained;
  if (isNetworkFailure(failure)) return S.noInternetException;
  if (failure.kind === 'unAuthenticated') return failure.isGuest ? S.title_guest_mode : S.error_session_ended;
  const { message } = failure.serverError ?? {};
  // A refusal's reason is for the customer, that of a breakdown isn't.
  const isForCustomer = failure.fate !== 'unknown' && !isBlank(message);
  return known(failure)?.[0]?.() ?? (isForCustomer ? message : unexplained);
}

/** What to tell of a phone number that won't do. */
export const messageOfNumber = (fault: NumberFault): string =>
  ({ mistyped: S.label_mistyped_number, unfit: S.label_number_not_eligible, unread: S.noInternetException })[
    fault
  ];

/** Whether nothing could be reached: the customer is asked to check the connection. It may work all the same. */
export const isNetworkFailure = (failure?: AppException) =>
  failure?.type === 'remote' && (failure.kind === 'network' || failure.kind === 'timeout');
