import { useEffect, useRef, useState } from 'react';
import { explainSettings } from '@/app-state/permissions';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { type Camera, type CameraRefusal, photoOf } from '@/platform/camera';
import { permissionStatus } from '@/platform/permissions';
import { whileSeen } from '@/platform/while-seen';
import { ScanBloc } from '@/templates/qr-scanner/scan-bloc';
import styles from './photos.module.css';
import { Explanation, Notice, SecondButton, Step } from './step';
import { useSignUp } from './use-sign-up';

/** Takes the photo of one page; without a camera, a picture that the customer has will do. */
export default function AccessCameraPage({ close }: PageProps<'/SelfSubscriptionAccessCameraPagePath'>) {
  const { bloc, idType, selectedIndex } = useSignUp();
  const camera = useCamera(close);
  const video = useRef<HTMLVideoElement>(null);
  const chooser = useRef<HTMLInputElement>(null);
  const isTaking = useRef(false);
  const [isShown, setIsShown] = useState(false);

  useEffect(() => {
    setIsShown(false);
    if (video.current && typeof camera === 'object') video.current.srcObject = camera.stream;
  }, [camera]);

  const take = async (source: HTMLVideoElement | Blob | null | undefined) => {
    if (!source || isTaking.current) return;
    isTaking.current = true;
    const photo = await messenger.cover(photoOf(source), 'waits');
    if (photo) {
      bloc.addPhoto(photo);
      close();
    } else {
      isTaking.current = false;
      messenger.showErrorSnackbar();
    }
  };

  if (!camera) return <DefaultLoading />;
  if (typeof camera === 'string') {
    const buttons = (
      <>
        <BasicButton label={S.label_choose_photo} onPressed={() => chooser.current?.click()} />
        {camera === 'permanentlyDenied' && (
          <SecondButton label={S.label_allow_access_to_camera} onPressed={() => explainSettings('camera')} />
        )}
      </>
    );
    return (
      <Step footer={buttons}>
        <Notice
          illustration="atom_illustration_camera_disabled.svg"
          title={S.label_camera_cannot_be_accessed}
        >
          <Explanation text={S.label_choose_photo_description} />
        </Notice>
        <input
          ref={chooser}
          type="file"
          accept="image/*"
          hidden
          onChange={({ currentTarget: input }) => {
            void take(input.files?.[0]);
            // The same picture can be chosen again.
            input.value = '';
          }}
        />
      </Step>
    );
  }
  return (
    <div className={styles.camera}>
      <video
        ref={video}
        className={styles.picture}
        autoPlay
        muted
        playsInline
        onPlaying={() => setIsShown(true)}
      />
      <Icon name="patternCamera.svg" size={{ width: 328, height: 208 }} className={styles.frame} />
      <BasicText
        as="h2"
        textType="labelMedium"
        text={S.label_photo_in_frame(idType?.documentPages[selectedIndex]?.description ?? '')}
        className={styles.caption}
      />
      <button
        type="button"
        className={styles.shutter}
        aria-label={S.label_shutter}
        disabled={!isShown}
        onClick={() => take(video.current)}
      />
    </div>
  );
}

/** The camera while the app is in sight. Whoever says no to the browser's question leaves the page. */
function useCamera(leave: () => void): Camera | CameraRefusal | undefined {
  const bloc = useOwnCubit(() => new ScanBloc({ facingMode: 'environment', width: 1280, height: 960 }));
  const camera = useCubit(bloc, (state) => state.camera);
  const [refusal, setRefusal] = useState<CameraRefusal>();
  useCubitListener(bloc, async (state) => {
    // The phone may refuse the browser what the customer allows the app.
    const saidNo = state.refusal === 'denied' && (await permissionStatus('camera'))?.state === 'prompt';
    if (saidNo) leave();
    else setRefusal(state.refusal);
  });
  useEffect(
    () =>
      whileSeen(document.body, () => {
        bloc.open();
        return () => bloc.release();
      }),
    [bloc],
  );
  return refusal ?? camera;
}
