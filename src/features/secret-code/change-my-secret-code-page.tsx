import { useOwnCubit } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { FlowShell } from '@/templates/flow-shell';
import { ChangeMySecretCodeBloc } from './change-my-secret-code-bloc';

export default function ChangeMySecretCodePage({ close }: PageProps<'/ChangeMySecretCodePagePath'>) {
  const bloc = useOwnCubit(() => new ChangeMySecretCodeBloc(close));
  return <FlowShell flow={bloc} bar="plain" title={S.label_change_my_secret_code} />;
}
