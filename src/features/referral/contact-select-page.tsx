import { messenger } from '@/design/feedback/messenger';
import { CommonScaffold } from '@/design/page/page-frame';
import { useCheck } from '@/engine/submission';
import type { PageProps } from '@/navigation/routes';
import { GetListContacts } from '@/templates/contact-picker/contact-picker';
import { useFlow } from '@/templates/flow-shell';
import { ReferralBloc } from './referral-bloc';

export default function ReferralContactSelectPage({ close }: PageProps<'/ReferralContactSelectPagePath'>) {
  const flow = useFlow(ReferralBloc);
  const submit = useCheck();
  const add = (number: string, name: string) =>
    submit(
      () => flow.addContact(name, number),
      (refusal) => (refusal ? messenger.showErrorSnackbar(refusal) : close()),
    );
  return (
    <CommonScaffold>
      <GetListContacts onlyLocalNumbers onContactSelected={add} />
    </CommonScaffold>
  );
}
