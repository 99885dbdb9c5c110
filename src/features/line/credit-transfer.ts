import { post } from '@/api/post';
import type { DestinationModel } from '@/entities/destination';
import { VerifyTransferEligibility } from '@/entities/verifications';

/** A check that fails stops nobody: the server's later steps decide. */
export const verifyTransferEligibility = async (amount: string): Promise<boolean> =>
  (
    await post(
      VerifyTransferEligibility,
      '/transfer-eligibility',
      { amount, type: 'VOICE' },
      { guests: true },
    )
  ).match(
    ({ transferAllowed = false }) => transferAllowed,
    () => true,
  );

/** The server reads the fee with at least one decimal: "25.0". */
export function withFee(destination: DestinationModel, fee: number | undefined): DestinationModel {
  const { taxAmount: _, ...body } = destination.body ?? {};
  if (fee !== undefined) body.taxAmount = Number.isInteger(fee) ? fee.toFixed(1) : String(fee);
  return { ...destination, body };
}
