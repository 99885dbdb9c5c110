import { type ReactNode, useEffect, useRef } from 'react';
import { log } from '@/core/log';
import type { HostSceneProps, NativeScene } from '../host';
import type { Scene } from '../scene';
import { ScenePage } from '../scene-page';
import { useStep } from '../step-context';

function useCompletion() {
  const { onNext, onBack, onExit } = useStep();
  return (action: unknown, formData?: unknown): void => {
    if (action === 'next') onNext(formData);
    else if (action === 'back') onBack();
    else if (action === 'exit') onExit();
  };
}

export function HostSceneView({ scene, View }: { scene: Scene; View: (props: HostSceneProps) => ReactNode }) {
  return (
    <ScenePage>
      <View scene={scene} completion={useCompletion()} />
    </ScenePage>
  );
}

export function NativeSceneView({ scene, view }: { scene: Scene; view: NativeScene }) {
  const { isInFront } = useStep();
  const element = useRef<HTMLDivElement>(null);
  const tell = useRef<(method: string) => void>(undefined);
  const completion = useCompletion();
  const latest = useRef(completion);
  latest.current = completion;

  useEffect(() => {
    if (!element.current) return;
    const parameters = { scene: scene.json, size: { width: 0, height: 0 } };
    const receive = view.create(element.current, parameters, (method, argument) => {
      if (method === 'completion') latest.current(argument?.action, argument?.form_data);
    });
    tell.current = (method) => {
      try {
        receive(method);
      } catch (error) {
        log.debug('NativeScene', error);
      }
    };
    tell.current('didPush');
    return () => {
      tell.current?.('didPop');
      tell.current?.('dispose');
      tell.current = undefined;
    };
  }, [scene, view]);

  useEffect(() => {
    if (isInFront) return;
    tell.current?.('didPushNext');
    return () => tell.current?.('didPopNext');
  }, [isInFront]);

  return (
    <ScenePage header={view.layout === 'fullscreen' ? null : undefined}>
      <div ref={element} style={{ blockSize: '100%' }} />
    </ScenePage>
  );
}
