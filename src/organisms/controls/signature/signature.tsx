import { type RefObject, useEffect, useRef } from 'react';
import SignaturePad from 'signature_pad';
import { isBlank } from '@/core/text';
import { SectionHeader } from '@/design/layout/section-header';
import { S } from '@/l10n/texts';
import styles from './signature.module.css';

type Props = {
  title?: string;
  /** Whose name is written for those who can't sign with a finger. */
  signer: string;
  /** What has been signed before. */
  signature?: string;
  /** Receives the picture after each stroke. */
  onSigned: (png: string) => void;
  /** For the page to clear. */
  pad: RefObject<SignaturePad | null>;
};

/** Where the customer signs: with a finger, or by pressing the paper with a key or a screen reader. */
export function OrgSignature({ title, signer, signature, onSigned, pad }: Props) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const first = useRef(signature);
  const tell = useRef(onSigned);
  tell.current = onSigned;
  useEffect(() => {
    const paper = canvas.current;
    if (!paper) return;
    // Whoever reads the contract must see the ink, on any ground.
    const drawing = new SignaturePad(paper, { backgroundColor: 'white' });
    pad.current = drawing;
    drawing.addEventListener('endStroke', () => {
      if (drawing.toData().some(isStroke)) tell.current(drawing.toDataURL());
    });
    if (first.current) void drawing.fromDataURL(first.current);
    // A canvas of another size is empty: all is drawn again, as sharp as the screen allows.
    const resize = new ResizeObserver(() => {
      paper.width = paper.offsetWidth * devicePixelRatio;
      paper.height = paper.offsetHeight * devicePixelRatio;
      paper.getContext('2d')?.scale(devicePixelRatio, devicePixelRatio);
      drawing.redraw();
    });
    resize.observe(paper);
    return () => {
      resize.disconnect();
      drawing.off();
      pad.current = null;
    };
  }, [pad]);

  const writeName = async () => {
    const drawing = pad.current;
    if (!drawing || !canvas.current) return;
    drawing.clear();
    await drawing.fromDataURL(written(signer, canvas.current));
    tell.current(drawing.toDataURL());
  };
  return (
    <section className={styles.signature}>
      {!isBlank(title) && <SectionHeader title={title} />}
      <div className={styles.paper}>
        <canvas ref={canvas} />
        <button type="button" aria-label={S.label_sign_with_name(signer)} onClick={writeName} />
      </div>
    </section>
  );
}

/** A tap leaves a dot, which is no signature. */
const isStroke = ({ points }: ReturnType<SignaturePad['toData']>[number]) =>
  points.some(({ x, y }) => Math.hypot(x - (points[0]?.x ?? x), y - (points[0]?.y ?? y)) > 10);

function written(name: string, { width, height }: HTMLCanvasElement): string {
  const sheet = Object.assign(document.createElement('canvas'), { width, height });
  const ink = sheet.getContext('2d');
  if (ink) {
    ink.font = `italic ${height / 4}px cursive`;
    ink.textAlign = 'center';
    ink.textBaseline = 'middle';
    ink.fillText(name, width / 2, height / 2, width * 0.9);
  }
  return sheet.toDataURL();
}
