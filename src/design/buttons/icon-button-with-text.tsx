import { isBlank } from '@/core/text';
import { Icon } from '../pictures/icon';
import { NetworkPicture } from '../pictures/network-picture';
import { BasicText } from '../text/text';
import styles from './icon-button-with-text.module.css';

type Props = { label: string; onPressed: () => void; icon?: string | null; imageUrl?: string | null };

/** A picture in a dark square over its caption; made for dark or pictured grounds. */
export function IconButtonWithText({ label, onPressed, icon, imageUrl }: Props) {
  return (
    <button type="button" className={styles.button} onClick={onPressed}>
      <span className={styles.square}>
        {isBlank(imageUrl) ? <Icon name={icon ?? ''} /> : <NetworkPicture url={imageUrl} />}
      </span>
      <BasicText textType="labelSmall" text={label} color="var(--on-primary-fixed)" maxLines={2} />
    </button>
  );
}
