import type { CSSProperties, ReactNode } from 'react';
import { InsideScaffold } from '../page/page-frame';

const screen: CSSProperties = { blockSize: 520, border: '1px solid var(--divider)', overflow: 'hidden' };

/** A whole page as a sample. */
export const Phone = ({ children, height }: { children: ReactNode; height?: number }) => (
  <InsideScaffold value={true}>
    <div style={{ ...screen, blockSize: height ?? screen.blockSize }}>{children}</div>
  </InsideScaffold>
);
