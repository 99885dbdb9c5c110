import { isBlank } from '@/core/text';
import { formatDateTime } from '@/l10n/formats';
import { S } from '@/l10n/texts';
import { TapLayer } from '../buttons/tappable';
import { Icon } from '../pictures/icon';
import { BasicThumbnail } from '../pictures/thumbnail';
import { ExpandableDescription } from '../text/expandable-description';
import { Spoken } from '../text/spoken';
import { BasicText } from '../text/text';
import styles from './notification-row.module.css';

type Props = {
  title?: string;
  body?: string;
  date?: Date;
  isUnread?: boolean;
  /** An address, or the name of a drawn picture, which takes its place. */
  image?: string;
  icon?: string;
  iconBackgroundColor?: string;
  /** Marks a row that opens a page. */
  showChevron?: boolean;
  onTap?: () => void;
};

/** A message of the inbox. */
export function NotificationRow(props: Props) {
  const { title, body, date, isUnread, image, icon, iconBackgroundColor, showChevron, onTap } = props;
  return (
    <article className={`${styles.row} ${isUnread ? styles.unread : ''}`}>
      <TapLayer label={isBlank(title) ? body : title} onTap={onTap} />
      {icon === undefined ? (
        <BasicThumbnail type="imageSquare" url={image} backgroundColor={iconBackgroundColor} />
      ) : (
        <span className={styles.icon} style={{ background: iconBackgroundColor }}>
          {!isBlank(icon) && <Icon name={icon} color="#fff" />}
        </span>
      )}
      <div className={styles.message}>
        <div className={styles.head}>
          {isUnread && <Spoken>{S.label_unread}</Spoken>}
          <BasicText textType="titleSmall" text={title} maxLines={2} className={styles.title} />
          <BasicText
            textType="labelMedium"
            text={formatDateTime(date)}
            maxLines={1}
            className={styles.date}
          />
        </div>
        <ExpandableDescription description={body} maxLines={2} buttonColor="secondary" />
      </div>
      {showChevron && <Icon name="atom_primaryicon_right_outlined-1.svg" className={styles.chevron} />}
    </article>
  );
}
