import type { AppException, ServerError } from '@/core/failures';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';

const wrongCode = () =>
  isBlank(settings.attemptsNumber)
    ? S.label_invalid_secret_code
    : S.label_message_error_pin_invalide_1(settings.attemptsNumber);

/** What the codes of the operator's systems mean to the customer. */
const BUSINESS_CODES: Record<string, () => string> = {
  'BR_200_200-190': () => S.label_message_error_pin_to_be_changed,
  'BR_200_200-191': wrongCode,
  'BR_200_200-192': wrongCode,
  'BR_200_200-193': () => S.label_message_error_pin_invalide_3,
  'BR_200_200-PIN_EXPIRED': () => S.label_message_error_pin_expired,
  'BR_200_200-PIN_INCORRECT_1': wrongCode,
  'BR_200_200-PIN_INCORRECT_2': wrongCode,
  'BR_200_200-PIN_INCORRECT_3': () => S.label_message_error_pin_incorrect_3,
  'BR_200_200-PIN_SAMEASPREVIOUS': () => S.label_message_error_pin_sameas_previous,
  'BR_200_200-PIN_POLICYNOTRESPECTED': () => S.label_message_error_pin_policy_not_respected,
  'BR_200_200-PIN_NOTNUMERIC': () => S.label_message_error_pin_not_numeric,
  'BR_200_200-PIN_NEVERCHANGED': () => S.label_message_error_pin_never_changed,
  'BR_200_200-PIN_SAMEASDEFAULT': () => S.label_message_error_pin_sameas_default,
  'BR_200_200-101': () => S.label_client_nexiste_pas,
  'BR_200_200-111': () => S.label_client_invalide,
  'BR_200_200-USER_BARRED': () => S.label_user_blocked_message,
  BR_100_400: () => S.label_having_account,
  BR_110_400: () => S.label_chansim_in_less_72,
  BR_120_400: () => S.label_transaction_pending,
  BR_130_400: () => S.label_politically_exposed,
  BR_140_400: () => S.label_more_account,
};

/** Whether the app knows what a refusal is about. */
export const isKnownRefusal = ({ businessCode = '' }: ServerError = {}): boolean =>
  Object.hasOwn(BUSINESS_CODES, businessCode);

function refusalOf({ businessCode = '', message }: ServerError = {}): string | undefined {
  const known = Object.hasOwn(BUSINESS_CODES, businessCode) ? BUSINESS_CODES[businessCode] : undefined;
  if (known) return known();
  return isBlank(message) ? undefined : message;
}

/** What to tell the customer of a failure, in the language of the moment. `unexplained` is for one without a reason. */
export function messageOf(failure: AppException, unexplained = S.general_error): string {
  if (failure.type !== 'remote') return unexplained;
  switch (failure.kind) {
    case 'network':
    case 'timeout':
      return S.noInternetException;
    case 'serverDefined':
    case 'serverUndefined':
      return refusalOf(failure.serverError) ?? unexplained;
    case 'unAuthenticated':
      return S.error_session_ended;
    default:
      return unexplained;
  }
}

/** Whether the phone's own connection is to blame: pages then show that, not a fault of the server. */
export const isNetworkFailure = (failure?: AppException) =>
  failure?.type === 'remote' && (failure.kind === 'network' || failure.kind === 'timeout');
