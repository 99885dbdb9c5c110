import { useEffect, useRef, useState } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { Header } from '../header';
import { ScenePage, useBackButton } from '../scene-page';
import { useStep } from '../step-context';
import type { PictureDefinition } from './definitions';
import styles from './picture.module.css';

type Props = { picture: Blob; kind: PictureDefinition['kind']; presignedUrl: string; onRetake: () => void };

export function ReviewScreen({ picture, kind, presignedUrl, onRetake }: Props) {
  const { T, client, onNext, renew } = useStep();
  const [address, setAddress] = useState<string>();
  /** The upload whose outcome counts. Back sends the wait away, and the outcome with it. */
  const upload = useRef<object>(undefined);
  useBackButton(onRetake);

  useEffect(() => {
    const own = URL.createObjectURL(picture);
    setAddress(own);
    return () => {
      URL.revokeObjectURL(own);
      upload.current = undefined;
    };
  }, [picture]);

  /** An address holds for a while only. */
  const send = async (isAwaited: () => boolean) => {
    const outcome = await client.uploadFile(presignedUrl, picture);
    if (outcome.isOk() || outcome.error === undefined || !isAwaited()) return outcome;
    const data = (await renew())?.data;
    return data?.type === 'take_picture' ? client.uploadFile(data.presigned_url, picture) : outcome;
  };

  const clickOnContinue = async () => {
    if (messenger.state.loadings.length) return;
    const own = {};
    upload.current = own;
    const isAwaited = () => upload.current === own;
    const outcome = await messenger.cover(send(isAwaited), 'callsOff');
    if (!isAwaited()) return;
    upload.current = undefined;
    if (!outcome) return;
    if (outcome.isOk()) return onNext({});
    // The picture stays, and with it what was filled in before: it can be sent again.
    void messenger.showDialog({
      title: T.uploadFailed,
      description: `${T.uploadError}\n${outcome.error ?? T.noNetwork}`,
      positiveButtonText: T.close,
    });
  };

  return (
    <ScenePage
      header={<Header onBack={onRetake} />}
      buttons={
        <>
          <BasicButton label={T.continue} onPressed={clickOnContinue} />
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={T.retakePhoto}
            onPressed={onRetake}
          />
        </>
      }
    >
      <div className={styles.review}>
        <h2>{T.verifyPhoto}</h2>
        {address && (
          <img src={address} alt={T.photo} style={{ inlineSize: kind === 'selfie' ? '50%' : '100%' }} />
        )}
        <p>{T.verifyPhotoQuality}</p>
      </div>
    </ScenePage>
  );
}
