import { useCallback, useEffect, useEffectEvent } from 'react';
import { isNetworkFailure } from '@/api/error-messages';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { useLoaded } from '@/engine/use-loaded';
import { navigate, popToRoot } from '@/navigation/navigate';
import type { DataOf, PageProps } from '@/navigation/routes';
import { getServiceByQRCode } from './service-by-qr-code';
import { ServiceNotAvailable } from './service-not-available';

/** Gives its place to the service that a scanned text stands for. */
export default function LoadingServiceByQRCodePage({
  data,
  close,
}: PageProps<'/LoadingServiceByQRCodePage'>) {
  const { value, failure, retry } = useLoaded(useCallback(() => getServiceByQRCode(data), [data]));
  const open = useEffectEvent((service: DataOf<'/OpenServiceVuruzPage'>) => {
    // A page that the customer has left stays mounted until it has moved out.
    if (close()) navigate('/OpenServiceVuruzPage', service);
  });
  useEffect(() => {
    if (value) open(value);
  }, [value]);

  if (isNetworkFailure(failure)) return <FailedPage appBar failure={failure} buttonAction={retry} />;
  if (failure) return <ServiceNotAvailable onBack={popToRoot} />;
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton />}>
      <DefaultLoading />
    </CommonScaffold>
  );
}
