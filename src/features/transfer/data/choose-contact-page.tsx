import { verifySelectedNumber } from '@/api/access';
import { nationalNumberOf } from '@/core/phone-numbers';
import { useCheck } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { ContactPicker } from '@/templates/contact-picker/contact-picker';
import { useFlow } from '@/templates/flow-shell';
import { DataTransferMultipleBloc } from './data-transfer';

const PATH = '/DataTransferChooseContactPath';

/** Adds one receiver, once the server has said that their line is ours. */
export default function ChooseContactPage({ close }: PageProps<typeof PATH>) {
  const flow = useFlow(DataTransferMultipleBloc);
  const check = useCheck();
  const verify = (msisdn: string, name: string, refuse: (reason: string) => void) =>
    check(
      () => verifySelectedNumber({ msisdn }),
      async ({ isBrivonNumber }) => {
        if (!isBrivonNumber) return refuse(S.label_number_not_eligible);
        const number = await nationalNumberOf(msisdn);
        // The customer hasn't waited.
        if (!pagesOnTop().includes(PATH)) return;
        if (flow.state.receivers.some((receiver) => receiver.number === number))
          return refuse(S.label_contact_existe);
        flow.addReceiver(name, number);
        close();
      },
    );
  return <ContactPicker onlyLocalNumbers onContactSelected={verify} />;
}
