import { useEffect } from 'react';
import * as z from 'zod/mini';
import { BasicButton } from '@/design/buttons/button';
import { QrCode } from '@/design/pictures/qr-code';
import { opt, text } from '@/entities/codecs';
import { Header } from '../../header';
import { Named } from '../../scene';
import { ScenePage } from '../../scene-page';
import { QrCodeReaderPage } from '../../scenes/qr-code-reader';
import { useStep } from '../../step-context';
import { kind } from '../component';
import buttons from './buttons.module.css';
import styles from './qr-codes.module.css';

export const qrCodeReader = kind(z.object({ qr_code: Named }), ({ data, submit, cover }) => {
  const { T } = useStep();
  const scan = () =>
    cover((close) => (
      <QrCodeReaderPage
        onBack={close}
        onDetect={(code) => {
          close();
          submit(data.qr_code.name, code);
        }}
      />
    ));
  return <BasicButton label={T.scanQrCode} className={buttons.button} onPressed={scan} />;
});

const ShownCode = z.object({ label: opt(text), payload: text });
type CodeProps = { code: z.output<typeof ShownCode> };

export const showQrCode = kind(
  z.object({ qr_code: ShownCode }),
  function ComponentShowQrCode({ data, cover }) {
    return (
      <div className={styles.shown}>
        <Code code={data.qr_code} />
        <BasicButton
          buttonType="text"
          label={useStep().T.clickToEnlarge}
          onPressed={() => cover((close) => <FullscreenQrCode code={data.qr_code} close={close} />)}
        />
      </div>
    );
  },
);

function Code({ code: { payload, label } }: CodeProps) {
  return (
    <figure className={styles.code}>
      <QrCode text={payload} label={useStep().T.qrCode} correction="H" />
      {label && <figcaption>{label}</figcaption>}
    </figure>
  );
}

/** No page can turn the screen's brightness up: this one is white, and keeps the screen from dimming. */
function FullscreenQrCode({ code, close }: CodeProps & { close: () => void }) {
  const { T } = useStep();
  useEffect(() => {
    const lock = navigator.wakeLock?.request().catch(() => undefined);
    return () => void lock?.then((held) => held?.release());
  }, []);
  return (
    <div className={styles.fullscreen} data-theme="light">
      <ScenePage
        header={<Header onBack={close} />}
        buttons={<BasicButton buttonType="text" label={T.close} onPressed={close} />}
      >
        <Code code={code} />
      </ScenePage>
    </div>
  );
}
