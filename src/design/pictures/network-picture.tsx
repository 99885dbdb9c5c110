import type { ReactNode } from 'react';
import { isBlank, plainText } from '@/core/text';
import { whenNear } from '../foundation/when-near';
import { Icon } from './icon';
import styles from './network-picture.module.css';

type Props = {
  url: string | null | undefined;
  /** Shown until the picture is there, and for good when it can't be shown: a drawn picture's name, or any view. */
  placeholder?: ReactNode;
  fit?: 'cover' | 'contain';
  /** For large pictures. Many small ones that fade at once would hold up a scrolling list. */
  fades?: boolean;
  /** What the picture says; nothing for decoration. */
  alt?: string;
};

/** Left to itself, the browser fetches a picture only when the customer already looks at its place. */
const loadWhenNear = (image: HTMLImageElement) =>
  whenNear(image, () => {
    image.loading = 'eager';
  });

/** A picture from the server, filling its parent. */
export function NetworkPicture({ url, placeholder, fit = 'cover', fades, alt = '' }: Props) {
  const src = plainText(url);
  return (
    <span
      key={src}
      className={`${styles.picture} ${fades ? styles.fading : ''} ${src ? styles.expected : ''}`}
    >
      <span className={styles.placeholder}>
        {typeof placeholder === 'string' ? !isBlank(placeholder) && <Icon name={placeholder} /> : placeholder}
      </span>
      {src && (
        <img
          src={src}
          alt={alt}
          ref={fades ? loadWhenNear : undefined}
          loading="lazy"
          decoding="async"
          className={styles[fit]}
          onLoad={(event) => event.currentTarget.parentElement?.classList.add(styles.shown ?? '')}
          onError={(event) => event.currentTarget.parentElement?.classList.remove(styles.expected ?? '')}
        />
      )}
    </span>
  );
}
