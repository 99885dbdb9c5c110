import type { Price } from '@/entities/price';
import { S } from '@/l10n/texts';
import { BasicIconButton } from '../buttons/icon-button';
import { aboveTapLayer, TapLayer } from '../buttons/tappable';
import { Skeleton } from '../feedback/skeleton';
import { BasicDivider } from '../layout/divider';
import { RowPicture } from '../text/content-text';
import { Money } from '../text/money';
import { BasicText } from '../text/text';
import styles from './wallet-sub-account-row.module.css';

type Props = {
  imageUrl?: string;
  /** The name of a drawn picture. */
  icon?: string;
  label?: string;
  onTap?: () => void;
  /** Absent while it is hidden. */
  price: Price | undefined;
  isLoading: boolean;
  onToggleBalance: () => void;
};

/** One account of the wallet. The eye shows its balance. */
export function WalletSubAccountRow(props: Props) {
  const { imageUrl, icon, label = '', onTap, price, isLoading, onToggleBalance } = props;
  return (
    <>
      <div className={styles.row}>
        <RowPicture imageUrl={imageUrl} icon={icon} />
        <div className={styles.texts}>
          <BasicText textType="labelMedium" text={label} maxLines={2} />
          {isLoading ? (
            <Skeleton width="calc(100 * var(--w))" height="calc(8 * var(--h))" />
          ) : (
            <span className={styles.amount}>
              {price ? <Money value={price.value || '-'} currency={price.currency} /> : '******'}
            </span>
          )}
        </div>
        <TapLayer label={label} onTap={onTap} />
        <div className={`${styles.eye} ${aboveTapLayer}`}>
          <BasicIconButton
            icon={price ? 'atom_primaryicon_hide_filled.svg' : 'atom_primaryicon_view_filled.svg'}
            label={price ? S.label_hide_balance : S.label_show_balance}
            onPressed={onToggleBalance}
          />
        </div>
      </div>
      <BasicDivider height="var(--vertical-padding)" />
    </>
  );
}
