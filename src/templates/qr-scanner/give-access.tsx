import { useEffect, useRef } from 'react';
import { explainSettings } from '@/app-state/permissions';
import { BasicButton } from '@/design/buttons/button';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import type { CameraRefusal } from '@/platform/camera';
import { isRefusedForGood, permissionStatus } from '@/platform/permissions';
import styles from './give-access.module.css';
import { ScanPicture } from './scan-picture';

type Props = {
  refusal: CameraRefusal;
  onAsk: () => void;
  /** Absent where the camera is wanted for a photo. */
  onScan?: (text: string) => void;
  onType?: () => void;
  /** Codes of other formats are overlooked. */
  format?: 'qr_code';
};

/** Stands in place of the camera's picture while there is none. */
export function GiveAccess({ refusal, onAsk, onScan, onType, format }: Props) {
  useWhenGranted(onAsk);
  return (
    <div className={styles.view}>
      <div className={styles.illustration}>
        <Icon name="atom_illustration_camera_disabled.svg" size={180} />
      </div>
      <div className={styles.texts}>
        <BasicText
          as="h2"
          textType="titleCustom1"
          text={S.label_camera_cannot_be_accessed}
          textAlign="center"
        />
        {refusal !== 'missing' && onScan && (
          <BasicText
            as="p"
            textType="bodySmall"
            text={S.label_need_access_camera_scan}
            color="var(--on-surface-variant)"
            textAlign="center"
          />
        )}
      </div>
      {refusal !== 'missing' && (
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={S.label_allow_access_to_camera}
          onPressed={async () => ((await isRefusedForGood('camera')) ? explainSettings('camera') : onAsk())}
        />
      )}
      {onType && (
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={S.label_enter_code}
          onPressed={onType}
        />
      )}
      {onScan && <ScanPicture onScan={onScan} format={format} />}
    </div>
  );
}

/** The customer may change the browser's settings at any time. */
function useWhenGranted(onGranted: () => void): void {
  const latest = useRef(onGranted);
  latest.current = onGranted;
  useEffect(() => {
    const stop = new AbortController();
    permissionStatus('camera').then((permission) =>
      permission?.addEventListener('change', () => permission.state === 'granted' && latest.current(), stop),
    );
    return () => stop.abort();
  }, []);
}
