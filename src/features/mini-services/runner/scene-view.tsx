import { useEffect } from 'react';
import { DefaultLoading } from '@/design/feedback/default-loading';
import type { JsonMap } from '@/entities/codecs';
import { FormPage } from './form/form-page';
import { TakePicture } from './picture/take-picture';
import type { Scene } from './scene';
import { HostSceneView, NativeSceneView } from './scenes/host-scenes';
import { QrCodeReaderPage } from './scenes/qr-code-reader';
import { Webform } from './scenes/webform';
import { NotImplemented } from './screen-error';
import { useStep } from './step-context';

const own = <View,>(views: Record<string, View> | undefined, type: string) =>
  views && Object.hasOwn(views, type) ? views[type] : undefined;

/** The host's own views come before the runner's. */
export function SceneView({ scene }: { scene: Scene }) {
  const { host, onNext, onBack } = useStep();
  const native = own(host.nativeScenes, scene.type);
  if (native) return <NativeSceneView scene={scene} view={native} />;
  const View = own(host.hostScenes, scene.type);
  if (View) return <HostSceneView scene={scene} View={View} />;

  const { data } = scene;
  switch (data?.type) {
    case 'composable_scene':
      return <FormPage scene={data.data} />;
    case 'webform':
      return <Webform html={data.webform.html} />;
    case 'take_picture':
      return <TakePicture scene={data} />;
    case 'qr_code_reader':
      return <QrCodeReaderPage onDetect={(code) => onNext({ [data.qr_code.name]: code })} onBack={onBack} />;
    case 'return':
      return <Output output={data.output} />;
    default:
      return <NotImplemented type={scene.type} />;
  }
}

function Output({ output }: { output: JsonMap }) {
  const { onExit } = useStep();
  useEffect(() => {
    const timer = setTimeout(() => onExit(output), 800);
    return () => clearTimeout(timer);
  }, [onExit, output]);
  return <DefaultLoading />;
}
