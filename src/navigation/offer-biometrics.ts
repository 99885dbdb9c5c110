import { shouldShowBiometricsAuthSheet } from '@/api/biometric-unlock';
import { remember } from '@/api/session';
import { hasPasskeyKeys, isBiometricsAvailable } from '@/platform/biometrics';
import { navigate } from './navigate';

/**
 * Invites the customer, once on a device that can recognise them, to confirm payments by finger or face.
 * `onRefused` goes on with what they were doing.
 */
export async function offerBiometrics(onRefused?: () => void): Promise<void> {
  if (!shouldShowBiometricsAuthSheet() || !(await isBiometricsAvailable()) || !(await hasPasskeyKeys()))
    return;
  navigate('/BiometricsAuthBottomSheetPath', undefined, onRefused);
  await remember({ showBottomSheetBiometricAuth: false });
}
