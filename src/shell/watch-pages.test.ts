import { expect, test } from 'vitest';
import { screenNameOf } from './watch-pages';

test.each([
  ['/WelcomePage', 'Welcome Page '],
  ['/verifyCodeOTPPage', 'Verify Code OTPPage '],
  ['/PinPadPagePath', 'Pin Pad Page '],
])('the collector knows %s as %j', (path, name) => {
  expect(screenNameOf(path)).toBe(name);
});
