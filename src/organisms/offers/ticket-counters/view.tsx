import { useState } from 'react';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { pictureOf } from '@/design/pictures/picture-of';
import { CenteredTexts } from '@/design/text/content-text';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCoverMax } from '@/entities/cards';
import { formatAmount } from '@/l10n/amounts';
import { openDestination } from '@/navigation/destinations';
import { CardStack } from '@/organisms/shared/card-stack';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { CardDescriptionCounter } from '@/organisms/shared/cards/card-description-counter';
import { OrgCardCoverPrice } from './record';
import { ticketTexts } from './texts';
import {
  choose,
  countIn,
  isOnSale,
  mostOf,
  orderOf,
  stillOnSale,
  type TicketChoice,
  totalOf,
} from './ticket-choice';
import styles from './view.module.css';

/** How many tickets of each kind the customer wants, and what they cost. */
export function OrgListCardDescriptionCounter({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCoverPrice, json);
  const [chosen, setChoice] = useState<TicketChoice>(new Map());
  if (!entity?.items?.length) return null;
  const { sectionTitle, title, label = '', price, destinationModel, items } = entity;
  const choice = stillOnSale(chosen, items);

  const submit = () => {
    if (!destinationModel) return;
    openDestination({ ...destinationModel, body: orderOf(choice, destinationModel.body) }, { title: label });
  };
  return (
    <section className={styles.tickets}>
      {!isBlank(sectionTitle) && <BasicText as="h2" textType="titleCustom1" text={sectionTitle} />}
      <div className={styles.kinds}>
        <CardStack items={items} isLoose>
          {(item) => (
            <Kind
              item={item}
              count={choice.get(item.id ?? '') ?? 0}
              onChanged={(count) => setChoice(choose(choice, item.id ?? '', count))}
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
};

/** The server's codes in words; any other text is for the customer already. */
const unavailable = (tag: string): string =>
  ({ ONSALE: ticketTexts().soldOut, SOLDOUT: ticketTexts().soldOut, CANCELED: ticketTexts().cancelled })[
    tag
  ] ?? tag;

function Kind({ item, count, onChanged }: KindProps) {
  const { tag, title, subTitle1, date, price, thumbnail, ticketQuantity } = item;
  if (isBlank(tag)) return null;
  const left = countIn(ticketQuantity);
  const card = { title, price, subTitle: subTitle1, ...pictureOf(thumbnail) };
  const isPlanned = tag === 'PLANNED';
  // Not in the page: the rows would move under the finger.
  const tellWhen = () => {
    const told = [title, subTitle1, date, ticketTexts().notYet].filter((text) => !isBlank(text));
    messenger.showSnackbar({ message: told.join(' · '), sign: 'note' });
  };
  if (!isPlanned && !isOnSale(item)) {
    return (
      <CardDescriptionBasic
        {...card}
        trailing={<BasicTag text={unavailable(tag)} color="var(--error)" textColor="var(--on-error)" />}
      />
    );
  }
  return (
    <CardDescriptionCounter
      {...card}
      remaining={left === undefined ? undefined : left - count}
      value={count}
      max={isPlanned ? 1 : mostOf(item)}
      onChanged={isPlanned ? tellWhen : onChanged}
      onTap={isPlanned ? tellWhen : undefined}
    />
  );
}
