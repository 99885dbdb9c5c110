import { Tappable } from '../buttons/tappable';
import { FoundationAssets } from '../foundation/asset';
import { NetworkPicture } from '../pictures/network-picture';
import { BasicThumbnail } from '../pictures/thumbnail';
import { BasicText } from '../text/text';
import styles from './banner-card.module.css';

type Props = {
  /** The names of drawn pictures. */
  background?: string;
  icon?: string;
  title?: string;
  onTap?: () => void;
};

/** A title over a drawn background. */
export function BannerCard({ background, icon, title, onTap }: Props) {
  return (
    <Tappable className={styles.card} onTap={onTap}>
      {background && (
        <span className={styles.background}>
          <NetworkPicture url={FoundationAssets.assetsPathForIcon(background)} />
        </span>
      )}
      {icon && <BasicThumbnail type="iconWithoutSquare" asset={icon} size={34} />}
      <BasicText textType="titleSmall" text={title} color="#fff" maxLines={3} className={styles.title} />
    </Tappable>
  );
}
