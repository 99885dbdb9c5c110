import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import type { Thumbnail } from '@/entities/thumbnail';
import { aboveTapLayer, TapLayer } from '../buttons/tappable';
import { BasicDivider } from '../layout/divider';
import { BasicThumbnail } from '../pictures/thumbnail';
import styles from './content-text.module.css';
import { BasicText } from './text';

type PictureProps = {
  imageUrl?: string;
  /** The name of a drawn picture. */
  icon?: string;
  /** In design pixels. */
  iconSize?: number;
  /** Stands in a circle of their own, in place of a picture. */
  letters?: string;
  backgroundColor?: Thumbnail['backgroundColor'];
};

type Props = PictureProps & {
  title: string | undefined;
  /** Stands in small over the title. */
  subtitle?: string;
  /** Whom the row is about, after the title: a contact's name or a number. Only without a subtitle. */
  name?: string;
  /** Stands at the end: an icon, a button, a tag. */
  trailing?: ReactNode;
  onTap?: () => void;
  showDivider?: boolean;
  /** CSS lengths. */
  verticalMargin?: string;
  horizontalMargin?: string;
};

/** The app's standard row. */
export function ContentRow({
  title,
  subtitle,
  name,
  trailing,
  onTap,
  showDivider,
  verticalMargin = 'var(--vertical-padding)',
  horizontalMargin = '0',
  ...picture
}: Props) {
  // Only a row that leads on may leave the rest to its page.
  const lines = onTap && 2;
  return (
    <>
      <div className={styles.row} style={{ padding: `${verticalMargin} ${horizontalMargin}` }}>
        <RowPicture {...picture} />
        <div className={styles.texts}>
          {isBlank(subtitle) ? (
            <BasicText
              textType="titleSmall"
              text={name ? `${title ?? ''} ${name}` : title}
              maxLines={lines}
            />
          ) : (
            <>
              <BasicText textType="labelMedium" text={subtitle} maxLines={lines} />
              <BasicText textType="titleSmall" text={title} maxLines={lines} />
            </>
          )}
        </div>
        <TapLayer label={[subtitle, title, name].filter((text) => !isBlank(text)).join(' ')} onTap={onTap} />
        {trailing && <div className={`${styles.trailing} ${aboveTapLayer}`}>{trailing}</div>}
      </div>
      {showDivider && <BasicDivider height={1} />}
    </>
  );
}

export function RowPicture({ imageUrl, icon, iconSize, letters, backgroundColor }: PictureProps) {
  if (!isBlank(letters)) return <BasicThumbnail type="lettersCircle" letters={letters} />;
  if (isBlank(imageUrl) && isBlank(icon)) return null;
  const dark = backgroundColor === 'DARK';
  if (!isBlank(imageUrl)) {
    return (
      <BasicThumbnail
        type="imageSquare"
        url={imageUrl}
        asset={icon}
        backgroundColor={dark ? 'var(--primary-fixed-dim)' : undefined}
      />
    );
  }
  return dark ? (
    <BasicThumbnail type="iconSquare" asset={icon} backgroundColor="var(--primary-fixed-dim)" />
  ) : (
    <span className={iconSize ? undefined : styles.icon}>
      <BasicThumbnail type="iconWithoutSquare" asset={icon} size={iconSize} />
    </span>
  );
}

/** Two centred lines: what it is, and how much. */
export const CenteredTexts = ({ label, value }: { label?: string; value?: string }) => (
  <div className={styles.centred}>
    <BasicText textType="labelMedium" text={label} />
    <BasicText textType="titleSmall" text={value} />
  </div>
);

/** A detail: its name at the start, its value at the end. */
export const DetailRow = ({ label, value }: { label?: string; value?: string }) => (
  <div className={styles.detail}>
    <BasicText textType="bodySmall" text={label} />
    <BasicText textType="bodySmall" text={value} textAlign="end" />
  </div>
);
