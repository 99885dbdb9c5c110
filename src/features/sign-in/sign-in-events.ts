import { track } from '@/core/analytics';

type SignInEvent =
  | 'Connect Button Clicked'
  | 'Connect With Mobile Number Button Clicked'
  | 'Use Mobile Connect Button Clicked'
  | 'Guest Button Clicked'
  | 'OTP Selected'
  | 'Resend OTP Button Clicked'
  | 'Connection Failed'
  | 'User Signed In'
  | 'Get Template After Signing In'
  | 'Failed Get Template After Signing In';

/** The steps of signing in are told whatever the consent: the customer's own is known only afterwards. */
export const trackSignIn = (name: SignInEvent, properties: Record<string, unknown> = {}) =>
  track(name, properties, { force: true });
