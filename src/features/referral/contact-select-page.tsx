import { CommonScaffold } from '@/design/page/page-frame';
import { useCheck } from '@/engine/submission';
import type { PageProps } from '@/navigation/routes';
import { ContactPicker } from '@/templates/contact-picker/contact-picker';
import { useFlow } from '@/templates/flow-shell';
import { ReferralBloc } from './referral-bloc';

export default function ReferralContactSelectPage({ close }: PageProps<'/ReferralContactSelectPagePath'>) {
  const flow = useFlow(ReferralBloc);
  const check = useCheck();
  const add = (number: string, name: string, refuse: (reason: string) => void) =>
    check(
      () => flow.checkNumber(number),
      (refusal) => {
        if (refusal) return refuse(refusal);
        flow.addContact(name, number);
        close();
      },
    );
  return (
    <CommonScaffold>
      <ContactPicker onlyLocalNumbers onContactSelected={add} />
    </CommonScaffold>
  );
}
