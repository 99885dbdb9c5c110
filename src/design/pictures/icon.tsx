import { useState } from 'react';
import { FoundationAssets } from '../foundation/asset';
import { useDark } from '../foundation/theme';
import styles from './icon.module.css';

type Props = {
  /** A picture's file name; a whole path or address is taken as it is. */
  name: string;
  /** Width and height in design pixels, or both one by one. */
  size?: number | { width: number; height: number };
  /** What it stands on is dark in both themes. */
  onDark?: boolean;
  /** Paints the whole picture in one colour. */
  color?: string;
  /** What the picture says; nothing for decoration. */
  alt?: string;
  className?: string;
};

/** Takes its room at once and keeps it, whether the picture comes or not. */
export function Icon({ name, size = 24, onDark, color, alt = '', className }: Props) {
  const isDark = useDark();
  const src = /[/:]/.test(name) ? name : FoundationAssets.assetsPathForIcon(name, onDark || isDark);
  const [missing, setMissing] = useState('');
  const { width, height } = typeof size === 'number' ? { width: size, height: size } : size;
  const classes = [styles.icon, className];
  // A server that names the left arrow means that side: it writes for the language.
  if (/_(right|righ|pattern)[_.]/.test(name)) classes.push(styles.directional);
  const style = {
    inlineSize: `calc(${width} * var(--w))`,
    blockSize: `calc(${height} * var(--w))`,
  };
  if (missing === src) {
    const label = alt ? { role: 'img', 'aria-label': alt } : undefined;
    return <span className={[...classes, styles.missing].join(' ')} style={{ ...style, color }} {...label} />;
  }
  return (
    <img
      key={src}
      src={src}
      alt={alt}
      className={[...classes, color && styles.tinted].join(' ')}
      style={color ? { ...style, color, WebkitMaskImage: `url("${src}")` } : style}
      crossOrigin={color ? 'anonymous' : undefined}
      onError={() => setMissing(src)}
    />
  );
}
