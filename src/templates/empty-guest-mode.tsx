import { EmptyDataScreen } from '@/design/feedback/empty-screen';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';

type Props = {
  title?: string;
  /** What there is behind the sign-in. */
  message: string;
  illustration: string;
  /** Leads to sign-in in another way. */
  onPressed?: () => void;
};

/** Stands in place of a page that needs another sign-in, or one at all. */
export const EmptyGuestMode = ({
  title = S.title_guest_mode,
  onPressed = () => navigate('/goToLogin'),
  ...content
}: Props) => (
  <EmptyDataScreen title={title} buttonTitle={S.label_connect_now} buttonAction={onPressed} {...content} />
);
