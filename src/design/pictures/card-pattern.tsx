import { FoundationAssets } from '../foundation/asset';
import styles from './card-pattern.module.css';

type Props = {
  name: string;
  /** Gives it room of its own, where the card has no text. */
  className: string | undefined;
};

/** The weave in a card's end corner. It fades towards the card's text. */
export const CardPattern = ({ name, className }: Props) => (
  <span
    className={`${styles.pattern} ${className}`}
    style={{ backgroundImage: `url("${FoundationAssets.getAsset(name)}")` }}
  />
);
