import { useEffect, useRef, useState } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { Icon } from '@/design/pictures/icon';
import { whileSeen } from '@/platform/while-seen';
import { GiveAccess } from '@/templates/qr-scanner/give-access';
import { ScanBloc } from '@/templates/qr-scanner/scan-bloc';
import { HeaderButtons } from '../header';
import { ScenePage } from '../scene-page';
import { useStep } from '../step-context';
import { capture } from './capture';
import { MARGIN } from './crop';
import type { PictureDefinition } from './definitions';
import styles from './picture.module.css';

type Props = { definition: PictureDefinition; instruction: string; onPicture: (picture: Blob) => void };

/** Holds the camera while it is seen. Its light goes out with it. */
export function CameraScreen({ definition, instruction, onPicture }: Props) {
  const { T, onBack, previousAllowed } = useStep();
  const { kind, facingMode, cropMask, outline } = definition;
  const bloc = useOwnCubit(() => new ScanBloc({ facingMode, width: 2560, height: 1920 }));
  const { camera, refusal, isLightOn } = useCubit(bloc, (state) => state);
  const [status, setStatus] = useState<'starting' | 'live' | 'capturing'>('starting');
  const screen = useRef<HTMLDivElement>(null);
  const video = useRef<HTMLVideoElement>(null);

  useEffect(() => {
    if (!screen.current) return;
    return whileSeen(screen.current, () => {
      bloc.open();
      return () => bloc.release();
    });
  }, [bloc]);

  useEffect(() => {
    if (video.current) video.current.srcObject = camera?.stream ?? null;
  }, [camera]);

  const takePicture = async () => {
    const preview = video.current;
    if (!preview || preview.paused) return;
    preview.pause();
    setStatus('capturing');
    const picture = await capture(preview, cropMask);
    if (picture) return onPicture(picture);
    if (isLightOn) void bloc.switchLight();
    void preview.play().catch(() => {});
    setStatus('live');
  };

  const back = previousAllowed ? onBack : undefined;
  return (
    <div ref={screen} className={styles.screen}>
      {refusal ? (
        <ScenePage header={<HeaderButtons onBack={back} />}>
          <GiveAccess refusal={refusal} onAsk={bloc.askPermission} />
        </ScenePage>
      ) : (
        <main className={`${styles.camera} ${styles[kind]}`}>
          <video ref={video} autoPlay muted playsInline onPlaying={() => setStatus('live')} />
          <div className={styles.guide} style={{ inlineSize: `calc(100% - ${MARGIN}px)` }}>
            <svg aria-hidden="true" viewBox={`0 0 ${cropMask.width} ${cropMask.height}`}>
              <path d={outline} />
            </svg>
          </div>
          {instruction && <p className={styles.instruction}>{instruction}</p>}
          <HeaderButtons onBack={back} className={styles.bar} />
          <button
            type="button"
            className={styles.shutter}
            aria-label={T.takePhoto}
            disabled={!camera || status !== 'live'}
            onClick={takePicture}
          />
          {camera?.setLight && (
            <button
              type="button"
              className={styles.light}
              aria-label={T.light}
              aria-pressed={isLightOn}
              onClick={bloc.switchLight}
            >
              <Icon name="atom_primaryicon_flashlight_outlined.svg" color="#000" />
            </button>
          )}
          {status === 'capturing' && (
            <div className={styles.waiting}>
              <DefaultLoading color="transparent" />
            </div>
          )}
        </main>
      )}
    </div>
  );
}
