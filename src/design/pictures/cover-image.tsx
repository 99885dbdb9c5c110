import styles from './cover-image.module.css';
import { NetworkPicture } from './network-picture';

type Props = {
  url: string | null | undefined;
  /** The name of the drawn picture that stands in for a missing one. */
  placeholder?: string;
  /** CSS lengths. */
  width?: string;
  height?: string;
};

/** A large picture on a card, as wide as its parent unless told otherwise. */
export function CoverImage({ url, placeholder = 'atom_specialicon_missedimg.svg', width, height }: Props) {
  return (
    <span className={styles.cover} style={{ inlineSize: width, blockSize: height }}>
      <NetworkPicture url={url} placeholder={placeholder} fades />
    </span>
  );
}
