import { useMemo } from 'react';
import { encode, QrCodeDataType } from 'uqr';
import styles from './qr-code.module.css';

/** In modules: scanners need that much white around a code. */
const MARGIN = 4;

/** How much of the code may be unreadable: little, a seventh, or nearly a third. */
type Correction = 'L' | 'M' | 'H';
type Props = { text: string; label: string; correction?: Correction };

/** A text for scanners: dark on white in both themes, its three corners in the app's colour. */
export function QrCode({ text, label, correction = 'L' }: Props) {
  const { size, corners, rest } = useMemo(() => draw(text, correction), [text, correction]);
  return (
    <svg className={styles.code} viewBox={`0 0 ${size} ${size}`} role="img" aria-label={label}>
      <path d={corners} className={styles.corners} />
      <path d={rest} />
    </svg>
  );
}

function draw(text: string, ecc: Correction) {
  const { size, data, types } = encode(text, { ecc, border: MARGIN });
  const paths = { corners: '', rest: '' };
  for (const [y, row] of data.entries()) {
    for (const [x, isDark] of row.entries()) {
      if (!isDark) continue;
      paths[types[y]?.[x] === QrCodeDataType.Position ? 'corners' : 'rest'] += `M${x} ${y}h1v1h-1z`;
    }
  }
  return { size, ...paths };
}
