import { messageOf, messageOfNumber } from '@/api/error-messages';
import { session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { mobileNumberOf, type PhoneNumberValue, readableNumber, searchedDigits } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { verifyNumber } from './sign-in-api';
import { trackSignIn } from './sign-in-events';

interface VerifyNumberState {
  /** As the field shows it. */
  text: string;
  isoCode: string;
  isBusy: boolean;
  errorText?: string;
}

/** Has a code sent to the number that was typed, unless a link has brought one: that is tried first. */
export class VerifyNumberBloc extends Cubit<VerifyNumberState> {
  #linkedCode?: string;

  constructor(linkedCode?: string) {
    super({ text: '', isoCode: settings.country, isBusy: false });
    this.#linkedCode = linkedCode;
    // The last number here may be somebody else's.
    if (!linkedCode) void this.#offerLastNumber();
  }

  async #offerLastNumber(): Promise<void> {
    const text = session.authMsisdn && (await readableNumber(session.authMsisdn));
    if (!this.state.text) this.emit({ text });
  }

  typed = (text: string, { isoCode = '' }: PhoneNumberValue): void => {
    const before = this.state;
    // Its numbering plan may come after the tap: what was wrong still is.
    const isRegrouped = text !== before.text && searchedDigits(text) === searchedDigits(before.text);
    this.emit({ text, isoCode, errorText: isRegrouped ? before.errorText : undefined });
  };

  sendCode = async (): Promise<void> => {
    const { text, isoCode, isBusy } = this.state;
    if (isBusy) return;
    if (isBlank(text)) return this.emit({ errorText: S.required_input });
    this.emit({ isBusy: true, errorText: undefined });
    const errorText = await this.#send({ phoneNumber: text, isoCode });
    this.emit({ isBusy: false, errorText });
  };

  /** What was wrong, if anything. */
  async #send(phone: PhoneNumberValue): Promise<string | undefined> {
    const number = await mobileNumberOf(phone);
    if (number.isErr())
      return number.error === 'unfit' ? S.verify_your_number : messageOfNumber(number.error);
    const otpFromLink = this.#linkedCode;
    this.#linkedCode = undefined;
    if (otpFromLink) {
      navigate('/verifyCodeOTPPage', { phone: number.value, otpFromLink });
      return;
    }
    trackSignIn('OTP Selected');
    const sent = await verifyNumber(number.value);
    if (sent.isErr()) {
      trackSignIn('Connection Failed');
      return messageOf(sent.error);
    }
    if (!this.closed) navigate('/verifyCodeOTPPage', { phone: number.value });
  }
}
