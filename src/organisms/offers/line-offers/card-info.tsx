import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { aboveTapLayer } from '@/design/buttons/tappable';
import { BasicDivider } from '@/design/layout/divider';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import type { Price } from '@/entities/price';
import { each } from '@/organisms/shared/each';
import { OldPriceText, PriceText, QuantityText } from '@/organisms/shared/price-text';
import styles from './card-info.module.css';

type BodyProps = { title?: string; description?: string; values?: Price[]; tag?: string };

/** The upper half of an information card: what it is, and how much of it there is. */
export const CardInfoBody = ({ title, description, values = [], tag }: BodyProps) => (
  <div>
    <div className={styles.line}>
      <BasicText textType="titleSmall" text={title} className={styles.wide} />
      {!isBlank(tag) && <BasicTag text={tag} color="#efe4ff" textColor="#444748" />}
    </div>
    {values.length > 0 && (
      <div className={styles.values}>
        {each(values, (value) => (
          <QuantityText quantity={value} />
        ))}
      </div>
    )}
    {!isBlank(description) && (
      <BasicText textType="labelSmall" text={description} color="var(--on-surface-variant)" />
    )}
    <BasicDivider height={13} />
  </div>
);

type FooterProps = {
  price?: string;
  /** Before a reduction. */
  oldPrice?: string;
  currency?: string;
  tag?: string;
  bottomText?: string;
  button?: { label: string; onPressed?: () => void };
};

/** The lower half: the price, and the way to it. */
export const CardInfoFooter = ({ price, oldPrice, currency, tag, bottomText, button }: FooterProps) => (
  <div>
    <div className={styles.line}>
      <span className={`${styles.wide} ${styles.prices}`}>
        <PriceText price={{ value: price, currency }} />
        <OldPriceText price={{ value: oldPrice, currency }} />
      </span>
      {!isBlank(tag) && <BasicTag text={tag} color="var(--custom-color1)" textColor="#000" />}
      {button && (
        <BasicButton
          className={aboveTapLayer}
          buttonType="outlined"
          buttonColor="secondary"
          iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_right_outlined-1.svg' }}
          {...button}
        />
      )}
    </div>
    <BasicText textType="labelSmall" text={bottomText} color="var(--on-surface-variant)" />
  </div>
);
