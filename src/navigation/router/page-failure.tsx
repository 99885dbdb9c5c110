import { use } from 'react';
import { RemoteException } from '@/core/failures';
import { FailedPage } from '@/design/feedback/empty-screen';
import { InsideScaffold } from '@/design/page/page-frame';

/** Stands where a page can't be shown: its code couldn't be had, or it broke. */
export function PageFailure({ onTryAgain }: { onTryAgain: () => void }) {
  // A flow's pages and the dashboard's stand under a bar already.
  const hasBar = use(InsideScaffold);
  return (
    <div role="alert" style={{ blockSize: '100%' }}>
      <FailedPage
        failure={navigator.onLine ? undefined : new RemoteException('network')}
        appBar={!hasBar}
        buttonAction={onTryAgain}
      />
    </div>
  );
}
