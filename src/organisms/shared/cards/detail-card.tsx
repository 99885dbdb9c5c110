import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { aboveTapLayer, TapLayer } from '@/design/buttons/tappable';
import { DetailCardBody } from '@/design/cards/detail-card-body';
import { BasicDivider } from '@/design/layout/divider';
import { pictureOf } from '@/design/pictures/picture-of';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { ContentRow } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import type { Thumbnail } from '@/entities/thumbnail';
import type { Footer } from '@/entities/transaction-details';
import type { OrgRecapEntityItem, Voucher } from '@/organisms/transactions/recap/record';
import { AvailableBalance } from '@/payments/masked-balance/available-balance';
import { CopyCodeButton } from '../copy-code';
import { PriceText } from '../price-text';
import styles from './detail-card.module.css';

type Parts = 'sectionTitle' | 'title' | 'subTitle' | 'subTitle2' | 'thumbnail' | 'walletBalance';
type HeaderProps = Pick<OrgRecapEntityItem, Parts> & {
  /** The name of a drawn picture, for who has none of their own. */
  icon?: string;
  button?: { label: string; onPressed?: () => void };
  /** A tap anywhere on the header does what the button does. */
  isHeaderClickable?: boolean;
};
type Props = HeaderProps & Partial<Pick<OrgRecapEntityItem, 'description' | 'items' | 'footer' | 'voucher'>>;

/** One record of a money operation: whom it is about, its lines, a coupon and the sum, as far as there are any. */
export function DetailCard({ description, items, footer, voucher, ...header }: Props) {
  const hasHeader = !isBlank(header.title);
  const hasBody = Boolean(items?.length) || !isBlank(description?.body);
  return (
    <article className={styles.card}>
      {hasHeader && <Header {...header} />}
      {hasHeader && hasBody && <BasicDivider height="var(--divider-thickness)" />}
      {hasBody && <DetailCardBody title={description?.title} description={description?.body} items={items} />}
      {voucher && <Coupon {...voucher} />}
      <DetailCardFooter {...footer} />
    </article>
  );
}

function Header({ sectionTitle, title = '', subTitle, subTitle2, walletBalance, ...more }: HeaderProps) {
  const { thumbnail, icon, button, isHeaderClickable } = more;
  const value = walletBalance?.price?.value ?? '';
  return (
    <header className={styles.header}>
      {!isBlank(sectionTitle) && (
        <BasicText textType="bodySmall" text={sectionTitle} color="var(--on-surface-variant)" />
      )}
      <div className={styles.who}>
        <Picture thumbnail={thumbnail} icon={icon} />
        <div className={styles.texts}>
          {isBlank(walletBalance?.action?.path) ? (
            <>
              <BasicText as="h2" textType="titleMedium" text={title} />
              <BasicText textType="labelMedium" text={subTitle} />
              {!isBlank(subTitle2) && (
                <BasicText textType="labelMedium" text={subTitle2} color="var(--error)" />
              )}
            </>
          ) : (
            <AvailableBalance
              label={title}
              note={subTitle2}
              walletBalance={walletBalance}
              textType={value.length > 6 ? 'labelSmall' : 'labelMedium'}
            />
          )}
        </div>
        {isHeaderClickable && <TapLayer label={title} onTap={button?.onPressed} />}
        {button && (button.onPressed || !isBlank(button.label)) && (
          <BasicButton
            className={aboveTapLayer}
            buttonType="text"
            buttonColor="secondary"
            iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_right_outlined-1.svg' }}
            {...button}
          />
        )}
      </div>
    </header>
  );
}

function Picture({ thumbnail, icon }: { thumbnail?: Thumbnail; icon?: string }) {
  const { type, value } = thumbnail ?? {};
  if (type === 'IMAGE_DATA') return <BasicThumbnail type="imageData" asset={value} size={40} />;
  if (type === 'AVATAR') {
    const isAddress = /[/:]/.test(value ?? '');
    const avatar = isAddress || isBlank(value) ? 'atom_avatar_default.svg' : value;
    return <BasicThumbnail type="imageCircle" url={isAddress ? value : undefined} asset={avatar} />;
  }
  const own = pictureOf(thumbnail);
  const picture = own.icon ?? icon;
  if (isBlank(own.imageUrl) && isBlank(picture)) return null;
  return <BasicThumbnail type="imageSquare" url={own.imageUrl} asset={picture} />;
}

const Coupon = ({ title, subTitle1, thumbnail, placeHolderThumbnail }: Voucher) => (
  <ContentRow
    title={title}
    subtitle={subTitle1}
    imageUrl={thumbnail}
    icon={placeHolderThumbnail}
    horizontalMargin="var(--horizontal-padding)"
    trailing={<CopyCodeButton code={title} />}
  />
);

/** The band with the sum. */
export function DetailCardFooter({ label, price }: Footer) {
  if (isBlank(price?.value)) return null;
  return (
    <footer className={styles.footer}>
      <BasicText textType="labelLarge" text={label} color="var(--on-secondary-container)" />
      <PriceText
        price={price}
        textType="headlineSmallCustom1"
        secondTextType="labelLarge"
        color="var(--on-secondary-container)"
      />
    </footer>
  );
}
