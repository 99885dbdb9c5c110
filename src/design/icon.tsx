import { useState } from 'react';
import { FoundationAssets } from './asset';
import styles from './icon.module.css';
import { useDark } from './theme';

type Props = {
  /** A picture's file name; a whole path or address is taken as it is. */
  name: string;
  /** Width and height in design pixels, or both one by one. */
  size?: number | { width: number; height: number };
  /** Paints the whole picture in one colour. */
  color?: string;
  /** What the picture says; nothing for decoration. */
  alt?: string;
  className?: string;
};

/** Takes its room at once and keeps it, whether the picture comes or not. */
export function Icon({ name, size = 24, color, alt = '', className }: Props) {
  useDark();
  const src = /[/:]/.test(name) ? name : FoundationAssets.assetsPathForIcon(name);
  const [missing, setMissing] = useState('');
  const { width, height } = typeof size === 'number' ? { width: size, height: size } : size;
  const classes = [styles.icon, className];
  if (/_(right|righ|left)[_.]/.test(name)) classes.push(styles.directional);
  if (missing === src) classes.push(styles.missing);
  else if (color) classes.push(styles.tinted);
  return (
    <span
      className={classes.filter(Boolean).join(' ')}
      style={{
        inlineSize: `calc(${width} * var(--w))`,
        blockSize: `calc(${height} * var(--w))`,
        color,
        ...(color && { '--picture': `url("${src}")` }),
      }}
    >
      <img
        key={src}
        src={src}
        alt={alt}
        crossOrigin={color ? 'anonymous' : undefined}
        onError={() => setMissing(src)}
      />
    </span>
  );
}
