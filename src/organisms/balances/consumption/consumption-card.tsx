import { Tappable } from '@/design/buttons/tappable';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicRichText, BasicText } from '@/design/text/text';
import type { ConsumptionType, ItemMyConsumption } from '@/entities/list-items';
import { formatPrice } from '@/l10n/amounts';
import styles from './consumption-card.module.css';

const ICONS: Record<ConsumptionType, string> = {
  SMS: 'atom_specialicon_sms.svg',
  DATA: 'atom_specialicon_data.svg',
  VOICE: 'atom_specialicon_voice.svg',
  OTHER: 'atom_primaryicon_consumption_default_outlined.svg',
};

/** Longer amounts would not fit in a card at full size. */
const LONG = 7;

type Props = Pick<ItemMyConsumption, 'consumptionType' | 'title' | 'price' | 'subTitle'> & {
  titleMaxLines?: number;
  onTap?: () => void;
};

/** What is left of one of the line's allowances. */
export function CardConsumption({ consumptionType: kind = 'SMS', title, price, subTitle, ...more }: Props) {
  const { titleMaxLines = 1, onTap } = more;
  const { value = '', currency } = price ?? {};
  return (
    <Tappable className={`${styles.card} ${styles[kind]}`} onTap={onTap}>
      <BasicThumbnail type="iconWithoutSquare" asset={ICONS[kind]} size={28} />
      <BasicText
        textType="labelMedium"
        text={title}
        color="var(--secondary)"
        maxLines={titleMaxLines}
        className={styles.title}
      />
      <BasicRichText
        textType={formatPrice(value).length >= LONG ? 'titleCustom1' : 'headlineSmallCustom1'}
        text={value}
        secondTextType="labelSmall"
        secondText={currency}
        color="var(--on-surface-variant)"
      />
      <BasicText textType="labelSmall" text={subTitle} color="var(--on-surface-variant)" />
    </Tappable>
  );
}
