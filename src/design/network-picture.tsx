import { type ReactNode, useState } from 'react';
import { plainText } from '@/core/text';
import { isNullOrBlank } from './blank';
import { Icon } from './icon';
import styles from './network-picture.module.css';

type Props = {
  url: string | null | undefined;
  /** Shown until the picture is there, and for good when it can't be shown: a drawn picture's name, or any view. */
  placeholder?: ReactNode;
  fit?: 'cover' | 'contain';
  /** What the picture says; nothing for decoration. */
  alt?: string;
};

/** A picture from the server, filling its parent. */
export function NetworkPicture({ url, placeholder, fit = 'cover', alt = '' }: Props) {
  const src = plainText(url);
  const [state, setState] = useState({ src: '', shown: false });
  const loaded = state.src === src ? state.shown : undefined;
  return (
    <span className={styles.picture}>
      <span className={loaded ? styles.hidden : styles.placeholder}>
        {typeof placeholder === 'string'
          ? !isNullOrBlank(placeholder) && <Icon name={placeholder} />
          : placeholder}
      </span>
      {src && loaded !== false && (
        <img
          key={src}
          src={src}
          alt={alt}
          loading="lazy"
          decoding="async"
          className={loaded ? styles.shown : styles.hidden}
          style={{ objectFit: fit }}
          onLoad={() => setState({ src, shown: true })}
          onError={() => setState({ src, shown: false })}
        />
      )}
    </span>
  );
}
