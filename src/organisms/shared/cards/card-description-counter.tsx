import type { ComponentProps } from 'react';
import { plainText } from '@/core/text';
import { BasicCounter } from '@/design/inputs/counter';
import { S } from '@/l10n/texts';
import { CardDescriptionBasic } from './card-description-basic';

type Props = Pick<
  ComponentProps<typeof CardDescriptionBasic>,
  'title' | 'imageUrl' | 'icon' | 'subTitle' | 'price' | 'onTap'
> &
  ComponentProps<typeof BasicCounter> & {
    /** How many are left to buy. */
    remaining?: number;
  };

/** A card whose quantity the customer chooses. */
export const CardDescriptionCounter = ({ remaining, value, onChanged, max, ...card }: Props) => (
  <CardDescriptionBasic
    {...card}
    status={remaining === undefined ? undefined : S.label_remaining_tickets(remaining)}
    statusColor={remaining === 0 ? 'var(--error)' : undefined}
    trailingStays
    trailing={
      <BasicCounter
        label={[card.title, card.price?.value, card.price?.currency].map(plainText).filter(Boolean).join(' ')}
        {...{ value, onChanged, max }}
      />
    }
  />
);
