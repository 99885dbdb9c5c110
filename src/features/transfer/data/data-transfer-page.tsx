import { clearResponseCache } from '@/core/response-cache';
import { useOwnCubit } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { FlowShell } from '@/templates/flow-shell';
import { DataTransferMultipleBloc } from './data-transfer';

export default function DataTransferMultiplePage({ data }: PageProps<'/transferDataPage'>) {
  const flow = useOwnCubit(() => new DataTransferMultipleBloc(data));
  useRefresh(Signal.done, ({ refresh }) => refresh && clearResponseCache().then(flow.startAgain));
  return <FlowShell flow={flow} title={S.label_data_transfer} hideKeyboardOnTap />;
}
