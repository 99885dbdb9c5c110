import { useOwnCubit } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { FlowShell } from '@/templates/flow-shell';
import { DataTransferMultipleBloc } from './data-transfer';

export default function DataTransferMultiplePage({ data }: PageProps<'/transferDataPage'>) {
  const flow = useOwnCubit(() => new DataTransferMultipleBloc(data));
  return <FlowShell flow={flow} title={S.label_data_transfer} hideKeyboardOnTap />;
}
