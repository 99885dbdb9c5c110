import { useEffect, useRef } from 'react';
import { useDark } from '@/design/foundation/theme';
import styles from './keypad.module.css';

/**
 * The digit of a key as a drawing. It stands neither in the page's text nor in its attributes, where recorders of
 * screens and other apps' accessibility services would read which keys are pressed.
 */
export function KeyFace({ digit }: { digit: string }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const dark = useDark();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the theme changes the colour that is drawn with
  useEffect(() => {
    const face = canvas.current;
    if (!face) return;
    // Drawn again when the customer's text size changes.
    const observer = new ResizeObserver(() => draw(face, digit));
    observer.observe(face);
    return () => observer.disconnect();
  }, [digit, dark]);
  return <canvas ref={canvas} className={styles.face} />;
}

function draw(face: HTMLCanvasElement, digit: string): void {
  const pen = face.getContext('2d');
  if (!pen) return;
  const { clientWidth: width, clientHeight: height } = face;
  face.width = width * devicePixelRatio;
  face.height = height * devicePixelRatio;
  pen.scale(devicePixelRatio, devicePixelRatio);
  const { fontWeight, fontSize, fontFamily, color } = getComputedStyle(face);
  pen.font = `${fontWeight} ${fontSize} ${fontFamily}`;
  pen.fillStyle = color;
  pen.textAlign = 'center';
  // All digits are as tall as a nought.
  const { actualBoundingBoxAscent: ascent } = pen.measureText('0');
  pen.fillText(digit, width / 2, (height + ascent) / 2);
}
