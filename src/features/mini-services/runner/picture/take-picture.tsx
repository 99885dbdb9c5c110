import { useState } from 'react';
import type { TakePictureScene } from '../scene';
import { NotImplemented } from '../screen-error';
import { CameraScreen } from './camera-screen';
import { pictureDefinitions } from './definitions';
import { ReviewScreen } from './review-screen';

export function TakePicture({ scene }: { scene: TakePictureScene }) {
  const [picture, setPicture] = useState<Blob>();
  const definition = pictureDefinitions.get(scene.mode);
  if (!definition) return <NotImplemented type={scene.type} />;
  if (picture) {
    const onRetake = () => setPicture(undefined);
    return (
      <ReviewScreen {...{ picture, onRetake }} kind={definition.kind} presignedUrl={scene.presigned_url} />
    );
  }
  const { text } = Object(scene.data);
  const instruction = definition.kind === 'idCard' && typeof text === 'string' ? text : '';
  return <CameraScreen {...{ definition, instruction }} onPicture={setPicture} />;
}
