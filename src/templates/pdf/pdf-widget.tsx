import { useEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { whileSeen } from '@/platform/while-seen';
import type { Pdf } from './open-pdf';
import styles from './pdf-page.module.css';

const MOST_PIXELS = 2400;
const A4 = 210 / 297;

/** The pages of a document, one below the other. Only those in sight take up memory. */
export const PdfWidget = ({ pdf }: { pdf: Pdf }) => (
  <div className={styles.pages}>
    {Array.from({ length: pdf.numPages }, (_, index) => index + 1).map((number) => (
      <Page key={number} pdf={pdf} number={number} />
    ))}
  </div>
);

function Page({ pdf, number }: { pdf: Pdf; number: number }) {
  const sheet = useRef<HTMLCanvasElement>(null);
  const [aspectRatio, setAspectRatio] = useState(A4);
  const [text, setText] = useState('');

  useEffect(() => {
    const canvas = sheet.current;
    if (!canvas) return;
    return whileSeen(canvas, () => {
      let isLeft = false;
      let drawing: { cancel(): void; promise: Promise<void> } | undefined;
      const draw = async () => {
        const page = await pdf.getPage(number);
        if (isLeft) return;
        const { width, height } = page.getViewport({ scale: 1 });
        // Finer than the screen, for small print that two fingers enlarge.
        const wanted = (2 * devicePixelRatio * canvas.clientWidth) / width;
        const viewport = page.getViewport({ scale: Math.min(wanted, MOST_PIXELS / Math.max(width, height)) });
        setAspectRatio(width / height);
        Object.assign(canvas, { width: viewport.width, height: viewport.height });
        drawing = page.render({ canvas, viewport });
        await drawing.promise;
        const { items } = await page.getTextContent();
        setText(items.map((item) => ('str' in item ? item.str : '')).join(' '));
      };
      draw().catch((error) => isLeft || log.error('pdf', error));
      return () => {
        isLeft = true;
        drawing?.cancel();
        Object.assign(canvas, { width: 0, height: 0 });
      };
    });
  }, [pdf, number]);

  // Screen readers get the page's text in place of its picture.
  return (
    <canvas ref={sheet} className={styles.page} style={{ aspectRatio }} dir="ltr">
      {text}
    </canvas>
  );
}
