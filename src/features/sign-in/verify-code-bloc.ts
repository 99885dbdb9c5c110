import { messageOf } from '@/api/error-messages';
import { onRemembered, session } from '@/api/session';
import { firstPageAfterSignIn } from '@/app-state/page-after-sign-in';
import { Cubit } from '@/core/cubit';
import { readableNumber } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { timePassed } from '@/core/time-passed';
import { navigate } from '@/navigation/navigate';
import { numberOfLinkedCode, verifyNumber, verifyOTP } from './sign-in-api';
import { trackSignIn } from './sign-in-events';
import { enterApp } from './start-session';

export const TEXTED_CODE_LENGTH = 4;

export interface VerifyCodeData {
  /** Blank when a link opened the page: its code went to the number that last asked for one here, if any. */
  phone: string;
  otpFromLink?: string;
}

interface VerifyCodeState {
  /** The number as people write it. */
  number: string;
  code: string;
  isBusy: boolean;
  /** Why the last code was refused, or no new one sent. */
  errorText?: string;
  /** When a new code may be asked for, as `timePassed`. */
  nextCodeAt: number;
}

/** A clock that was set back since the last code keeps nobody from the next. */
const afterPause = () =>
  timePassed() - Math.max(0, Date.now() - session.codeSentAt) + settings.authTimerDurationResend * 1000;

/** The code is the last part of the link's path. */
export function codeOf(link: unknown): string | undefined {
  const [code = ''] = /[^/?#]+(?=\/?(?:[?#]|$))/.exec(String(link)) ?? [];
  return code.length === TEXTED_CODE_LENGTH && !/\D/.test(code) ? code : undefined;
}

/** Checks the code that was sent to a number as soon as it is whole, however it came. */
export class VerifyCodeBloc extends Cubit<VerifyCodeState> {
  readonly msisdn: string;
  /** The customer may sign in in another tab, where the text message's link has led them. */
  readonly #stop = onRemembered((changed) => {
    // The last that signing in writes.
    const isOver = changed.includes('codeSentAt') && !session.codeSentAt && session.token;
    if (isOver && !this.state.isBusy) navigate(firstPageAfterSignIn());
  });

  constructor({ phone }: VerifyCodeData) {
    super({ number: '', code: '', isBusy: false, nextCodeAt: afterPause() });
    this.msisdn = phone || numberOfLinkedCode();
    void readableNumber(this.msisdn).then((number) => this.emit({ number }));
  }

  typed = (code: string): void => {
    if (this.state.isBusy) return;
    this.emit({ code, errorText: undefined });
    if (code.length === TEXTED_CODE_LENGTH) void this.verify();
  };

  linked(link: unknown): void {
    const code = codeOf(link);
    if (code) this.typed(code);
  }

  async verify(): Promise<void> {
    const { code, isBusy } = this.state;
    if (isBusy) return;
    this.emit({ isBusy: true, errorText: undefined });
    const login = await verifyOTP(this.msisdn, code);
    if (login.isErr()) {
      trackSignIn('Connection Failed');
      this.emit({
        isBusy: false,
        // After any other failure the same may be sent again.
        code: login.error.fate === 'refused' ? '' : code,
        errorText: messageOf(login.error),
      });
    } else if (!this.closed) await enterApp(login.value);
  }

  override close(): void {
    this.#stop();
    super.close();
  }

  /** True when one is on its way. */
  async sendNewCode(): Promise<boolean> {
    if (this.state.isBusy) return false;
    trackSignIn('Resend OTP Button Clicked');
    this.emit({ isBusy: true, code: '', errorText: undefined });
    const sent = await verifyNumber(this.msisdn);
    this.emit({
      isBusy: false,
      ...(sent.isOk() ? { nextCodeAt: afterPause() } : { errorText: messageOf(sent.error) }),
    });
    return sent.isOk();
  }
}
