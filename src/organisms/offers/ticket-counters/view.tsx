import { useState } from 'react';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { pictureOf } from '@/design/pictures/picture-of';
import { CenteredTexts } from '@/design/text/content-text';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCoverMax } from '@/entities/cards';
import { parseStringToInt } from '@/entities/codecs';
import { formatAmount } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { CardStack } from '@/organisms/shared/card-stack';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { CardDescriptionCounter } from '@/organisms/shared/cards/card-description-counter';
import { OrgCardCoverPrice } from './record';
import { choose, mostOf, orderOf, type TicketChoice, totalOf } from './ticket-choice';
import styles from './view.module.css';

/** How many tickets of each kind the customer wants, and what they cost. */
export function OrgListCardDescriptionCounter({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCoverPrice, json);
  const [choice, setChoice] = useState<TicketChoice>(new Map());
  const [isTooEarly, setTooEarly] = useState(false);
  if (!entity?.items?.length) return null;
  const { sectionTitle, title, label = '', price, destinationModel, items } = entity;

  const change = (id: string, count: number) => {
    setChoice(choose(choice, id, count));
    setTooEarly(false);
  };
  const submit = () => {
    if (!destinationModel) return;
    openDestination({ ...destinationModel, body: orderOf(choice, destinationModel.body) }, { title: label });
  };
  return (
    <section className={styles.tickets}>
      {isTooEarly && (
        <BasicText
          as="p"
          textType="bodySmall"
          text={S.description_programmed_ticket}
          color="var(--error)"
          maxLines={3}
        />
      )}
      {!isBlank(sectionTitle) && (
        <BasicText as="h2" textType="titleCustom1" text={sectionTitle} maxLines={1} />
      )}
      <div className={styles.kinds}>
        <CardStack items={items} isLoose>
          {(item) => (
            <Kind
              item={item}
              count={choice.get(item.id ?? '') ?? 0}
              onChanged={(count) => change(item.id ?? '', count)}
              onTooEarly={() => setTooEarly(true)}
            />
          )}
        </CardStack>
      </div>
      <div role="status">
        <CenteredTexts label={title} value={formatAmount(totalOf(choice, items), price?.currency)} />
      </div>
      <BasicButton label={label} onPressed={choice.size ? submit : undefined} />
    </section>
  );
}

type KindProps = {
  item: ItemDataCardCoverMax;
  count: number;
  onChanged: (count: number) => void;
  onTooEarly: () => void;
};

function Kind({ item, count, onChanged, onTooEarly }: KindProps) {
  const { tag, title, subTitle1, price, thumbnail, ticketQuantity = '' } = item;
  if (isBlank(tag)) return null;
  const left = parseStringToInt(ticketQuantity);
  const isOnSale = tag === 'ONSALE' && (left ?? 0) > 0;
  const card = { title, price, ...pictureOf(thumbnail) };
  if (!isOnSale && tag !== 'PLANNED' && tag !== 'CANCELED') {
    return (
      <CardDescriptionBasic
        {...card}
        trailing={<BasicTag text={tag} color="var(--error)" textColor="var(--on-error)" />}
      />
    );
  }
  return (
    <CardDescriptionCounter
      {...card}
      subTitle={subTitle1}
      remaining={left === undefined ? undefined : left - count}
      value={count}
      max={mostOf(item)}
      onChanged={onChanged}
      counterState={isOnSale ? 'enabled' : 'disabled'}
      onTap={tag === 'PLANNED' ? onTooEarly : undefined}
    />
  );
}
