import type { ComponentProps } from 'react';
import { isBlank } from '@/core/text';
import { BasicRichText } from '@/design/text/text';
import type { Price } from '@/entities/price';

type Look = Partial<Omit<ComponentProps<typeof BasicRichText>, 'text' | 'secondText'>>;

/** An amount with its currency, smaller; nothing where there is none. */
export const PriceText = ({ price, ...look }: Look & { price: Price | undefined }) =>
  isBlank(price?.value) ? null : (
    <BasicRichText
      textType="titleMedium"
      text={price.value}
      secondTextType="labelSmall"
      secondText={price.currency}
      {...look}
    />
  );

/** How much there is of something. Of what has no limit, the server names only the unit: "Unlimited". */
export const QuantityText = ({ quantity: { value, currency } }: { quantity: Price }) => (
  <PriceText
    price={isBlank(value) ? { value: currency } : { value, currency }}
    textType="headlineSmallCustom1"
  />
);

/** What it cost before a reduction. */
export const OldPriceText = ({ price }: { price: Price }) => (
  <PriceText
    price={price}
    textType="bodySmall"
    secondTextType="bodySmall"
    color="var(--on-surface-variant)"
    isLineThrough
  />
);
