import { messageOf } from '@/api/error-messages';
import type { PageProps } from '@/navigation/routes';
import { copyOf, keepCopy } from '@/templates/pin-pad/biometric-copy';
import { PinPadPage } from '@/templates/pin-pad/pin-pad-page';
import type { TypedCode } from '@/templates/pin-pad/typed-code';

/** The code once more, to be kept behind the finger or face that will stand for it. */
export default function ActivateBiometricsPage({ onResult, close }: PageProps<'/ActivateBiometricsPath'>) {
  const activate = async (typed: TypedCode): Promise<string | undefined> => {
    const copy = await copyOf(typed);
    // Leaving the page has wiped the code: what was encrypted since is not the customer's.
    if (typed.length === 0) return undefined;
    typed.wipe();
    if (copy.isErr()) return messageOf(copy.error);
    if (await keepCopy(copy.value)) onResult();
    close();
  };
  return (
    <PinPadPage
      activeLocalAuth={false}
      leave={close}
      pinPadCallback={(_, typed) => typed && activate(typed)}
    />
  );
}
