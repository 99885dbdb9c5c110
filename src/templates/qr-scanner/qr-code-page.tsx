import { useIsFocused } from '@react-navigation/core';
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { messenger } from '@/design/feedback/messenger';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { GiveAccess } from './give-access';
import styles from './qr-code-page.module.css';
import { ScanBloc } from './scan-bloc';
import { ScanPicture } from './scan-picture';

type Props = {
  /** Receives the text of each code, once. */
  onScan: (text: string) => void;
  /** Stands under the frame. */
  descriptionText?: string;
  /** Leads to a field for the code, which the customer can do without a camera. */
  onType?: () => void;
  /** Out of sight, and without eyes, while the customer types. */
  isHidden?: boolean;
  /** The camera overlooks codes of other formats. */
  format?: 'qr_code';
};

/** Reads codes through the camera while its page is in front, or from pictures. */
export function QrCodePage({ onScan, descriptionText, onType, isHidden = false, format }: Props) {
  const bloc = useOwnCubit(() => new ScanBloc());
  const { camera, refusal, isPaused, isHeld, isLightOn } = useCubit(bloc, (state) => state);
  const isInFront = useIsFocused();
  const isAppVisible = useSyncExternalStore(onVisibility, isVisible);
  const isOpen = isInFront && isAppVisible;
  const video = useRef<HTMLVideoElement>(null);
  const frame = useRef<HTMLDivElement>(null);
  const report = useRef(onScan);
  report.current = onScan;

  useEffect(() => {
    if (!isOpen) return;
    bloc.open();
    return () => bloc.release();
  }, [bloc, isOpen]);

  useEffect(() => {
    if (video.current && camera) video.current.srcObject = camera.stream;
  }, [camera]);

  // The code has led nowhere: the customer looks for another one.
  useCubitListener(messenger, ({ snackbar }, before) => {
    if (snackbar?.sign === 'error' && snackbar !== before.snackbar) bloc.goOn();
  });

  const isWatching = camera !== undefined && !isPaused && !isHidden;
  useEffect(() => {
    const picture = video.current;
    if (!picture || !frame.current || !isWatching) return;
    void picture.play().catch(() => {});
    const stop = bloc.watch({ video: picture, frame: frame.current, format }, (text) => report.current(text));
    return () => {
      stop();
      picture.pause();
    };
  }, [bloc, isWatching, format]);

  if (refusal) {
    return (
      <div className={styles.page} hidden={isHidden}>
        <GiveAccess
          refusal={refusal}
          onAsk={bloc.askPermission}
          onScan={onScan}
          onType={onType}
          format={format}
        />
      </div>
    );
  }
  return (
    <div className={`${styles.page} ${styles.scanner}`} hidden={isHidden}>
      <video ref={video} className={styles.picture} muted playsInline />
      <div className={styles.aim}>
        <div ref={frame} className={styles.frame} />
        {descriptionText && (
          <BasicText textType="labelLarge" text={descriptionText} color="#fff" textAlign="center" as="p" />
        )}
      </div>
      <div className={styles.tools}>
        {camera?.setLight && (
          <BasicIconButton
            icon="atom_primaryicon_flashlight_outlined.svg"
            label={isLightOn ? S.label_torch_off : S.label_torch_on}
            iconButtonType="actions"
            color="#fff"
            onPressed={bloc.switchLight}
          />
        )}
        <ScanPicture onScan={onScan} format={format} />
      </div>
      {isHeld && (
        <div className={styles.repeat}>
          <BasicIconButton
            icon="atom_primaryicon_repeat_outlined.svg"
            label={S.label_scan_again}
            iconButtonType="actions"
            color="var(--primary)"
            onPressed={bloc.scanAgain}
          />
        </div>
      )}
    </div>
  );
}

const isVisible = () => document.visibilityState === 'visible';

function onVisibility(listener: () => void): () => void {
  document.addEventListener('visibilitychange', listener);
  return () => document.removeEventListener('visibilitychange', listener);
}
