import { getFlagOnboarding } from '@/api/onboarding';
import { session } from '@/api/session';

/** Where a customer who has just signed in begins: `navigate(firstPageAfterSignIn())`. */
export const firstPageAfterSignIn = () =>
  getFlagOnboarding(session.msisdn) === 1 ? '/DashboardPage' : '/OnBoarding';
