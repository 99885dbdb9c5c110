import { type RefObject, useEffect, useRef } from 'react';
import SignaturePad from 'signature_pad';
import { isNullOrBlank } from '@/design/foundation/blank';
import { MolSectionTitle } from '@/design/layout/section-header';
import styles from './signature.module.css';

type Props = {
  title?: string;
  /** The page reads the drawing from it, and clears it. */
  pad: RefObject<SignaturePad | null>;
};

/** Where the customer signs with a finger. */
export function OrgSignature({ title, pad }: Props) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const paper = canvas.current;
    if (!paper) return;
    const drawing = new SignaturePad(paper);
    pad.current = drawing;
    // A canvas of another size is empty: the strokes are drawn again, as sharp as the screen allows.
    const resize = new ResizeObserver(() => {
      const strokes = drawing.toData();
      paper.width = paper.offsetWidth * devicePixelRatio;
      paper.height = paper.offsetHeight * devicePixelRatio;
      paper.getContext('2d')?.scale(devicePixelRatio, devicePixelRatio);
      drawing.fromData(strokes);
    });
    resize.observe(paper);
    return () => {
      resize.disconnect();
      drawing.off();
      pad.current = null;
    };
  }, [pad]);
  return (
    <section className={styles.signature}>
      {!isNullOrBlank(title) && <MolSectionTitle title={title} />}
      <canvas ref={canvas} className={styles.paper} aria-label={title} />
    </section>
  );
}
