import { useOwnCubit } from '@/core/use-cubit';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import { InnerPages } from '@/navigation/router/page-stack';
import type { PageProps } from '@/navigation/routes';
import { ChangeContext, ChangeMySecretCodeBloc } from './change-my-secret-code-bloc';

export default function ChangeMySecretCodePage({ close }: PageProps<'/ChangeMySecretCodePagePath'>) {
  const bloc = useOwnCubit(() => new ChangeMySecretCodeBloc(close));
  return (
    <ChangeContext value={bloc}>
      <CommonScaffold appBar={<CommonAppBar leadingButton title={S.label_change_my_secret_code} />}>
        <InnerPages />
      </CommonScaffold>
    </ChangeContext>
  );
}
