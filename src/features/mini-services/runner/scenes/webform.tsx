import { useEffect, useEffectEvent, useRef } from 'react';
import { siteOrigin } from '@/core/second-origin';
import { WebFrame } from '@/design/page/web-frame';
import { stringToMap } from '@/entities/codecs';
import { ScenePage } from '../scene-page';
import { useStep } from '../step-context';

/** A page of the engine's, scripts and all. `server/web-form.ts` is the other end of these messages. */
export function Webform({ html }: { html: string }) {
  const { T, host, onNext, onBack } = useStep();
  const frame = useRef<HTMLIFrameElement>(null);
  const origin = siteOrigin('web-form');

  const receive = useEffectEvent((event: MessageEvent) => {
    const page = frame.current?.contentWindow;
    if (!page || event.source !== page || event.origin !== origin) return;
    const { action, form } = Object(event.data);
    if (action === 'ready') page.postMessage({ html }, origin);
    else if (action === 'next') onNext(stringToMap(String(form)));
    else if (action === 'back') onBack();
  });

  useEffect(() => {
    const stop = new AbortController();
    addEventListener('message', (event) => receive(event), stop);
    return () => stop.abort();
  }, []);

  return (
    <ScenePage>
      <WebFrame ref={frame} url={`${origin}/`} title={host.title || T.form} />
    </ScenePage>
  );
}
