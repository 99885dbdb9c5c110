// @vitest-environment jsdom
import { expect, test } from 'vitest';
import './feature-routes';
import './registrations';
import { screenNameOf } from './watch-pages';

test.each([
  ['/WelcomePage', 'Welcome Page '],
  ['/verifyCodeOTPPage', 'Verify Code OTPPage '],
  ['/PayMerchantScanCodePagePath', 'Pay Merchant Scan Code Page '],
  ['/TransactionStatusPagePath', 'Transaction Status '],
  ['/BasicScreenPagePathChild', 'Basic Screen Page Child '],
  ['/PinPadPagePath', 'Pin Pad Page  Name'],
  ['/ZarozeDiMainPagePath', 'Zaroze Di Main Page  Name'],
])('the collector knows %s as %j', (path, name) => {
  expect(screenNameOf(path)).toBe(name);
});
