import { useEffect, useEffectEvent, useState } from 'react';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { navigate, popToRoot } from '@/navigation/navigate';
import type { DataOf, PageProps } from '@/navigation/routes';
import { getServiceByQRCode } from './service-by-qr-code';
import { ServiceNotAvailable } from './service-not-available';

/** Gives its place to the service that a scanned text stands for. */
export default function LoadingServiceByQRCodePage({
  data,
  close,
}: PageProps<'/LoadingServiceByQRCodePage'>) {
  const [hasFailed, setFailed] = useState(false);
  const open = useEffectEvent((service?: DataOf<'/OpenServiceVuruzPage'>) => {
    if (!service) return setFailed(true);
    // A page that the customer has left stays mounted until it has moved out.
    if (close()) navigate('/OpenServiceVuruzPage', service);
  });

  useEffect(() => {
    let isAwaited = true;
    void getServiceByQRCode(data).then((service) => isAwaited && open(service));
    return () => {
      isAwaited = false;
    };
  }, [data]);

  if (hasFailed) return <ServiceNotAvailable onBack={popToRoot} />;
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton />}>
      <DefaultLoading />
    </CommonScaffold>
  );
}
