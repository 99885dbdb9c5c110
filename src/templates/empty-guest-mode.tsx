import { EmptyDataScreen } from '@/design/feedback/empty-screen';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';

type Props = {
  title: string;
  subtitle: string;
  illustration: string;
  /** Without one the button says "Sign in". */
  buttonTitle?: string;
  /** Without one the button leads to sign-in. */
  onPressed?: () => void;
  hideButtonWithoutTitle?: boolean;
};

/** Stands in place of a page that isn't open to this customer, and offers the way to it. */
export function EmptyGuestMode({
  title,
  subtitle,
  illustration,
  buttonTitle,
  onPressed = () => navigate('/goToLogin'),
  hideButtonWithoutTitle,
}: Props) {
  return (
    <EmptyDataScreen
      title={title}
      message={subtitle}
      illustration={illustration}
      buttonTitle={buttonTitle ?? (hideButtonWithoutTitle ? undefined : S.label_se_connect)}
      buttonAction={onPressed}
    />
  );
}
