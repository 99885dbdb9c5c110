import { QrCodePage } from '@/templates/qr-scanner/qr-code-page';
import { HeaderButtons } from '../header';
import { ScenePage } from '../scene-page';
import { useStep } from '../step-context';

type Props = { onDetect: (text: string) => void; onBack: () => void };

/** Holds the camera only while its step is in front. */
export function QrCodeReaderPage({ onDetect, onBack }: Props) {
  const { host, previousAllowed, isInFront } = useStep();
  return (
    <ScenePage header={<HeaderButtons title={host.title} onBack={previousAllowed ? onBack : undefined} />}>
      {isInFront && <QrCodePage format="qr_code" onScan={onDetect} />}
    </ScenePage>
  );
}
