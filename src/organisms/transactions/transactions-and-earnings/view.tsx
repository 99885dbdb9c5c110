import type { ReactNode } from 'react';
import * as z from 'zod/mini';
import { isBlank } from '@/core/text';
import { MovementList, MovementRow } from '@/design/cards/movement-row';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { type CardItemEntity, ItemDataCardCover } from '@/entities/cards';
import type { ItemMyTransaction, ItemTransactionEntity } from '@/entities/list-items';
import { showsEmptyState } from '@/entities/section';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { TransactionRow } from '@/organisms/shared/cards/transaction-row';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { filterOf, wayToTab } from '@/organisms/shared/taps';
import { openFromTransactions } from '@/payments/open-behind-code';
import { OrgDetailsLTransactionListEntity } from './record';
import styles from './view.module.css';

type Day = z.output<typeof ItemTransactionEntity>;

/** Transactions, the newest first. Each row tells its day. */
export const OrgDetailsLTransactionList = (props: OrganismProps) => (
  <Days {...props}>{(days) => <Transactions days={days} />}</Days>
);

/** What the customer has earned, under its days. */
export const OrgDetailsLEarningList = (props: OrganismProps) => (
  <Days {...props}>{(days) => each(days, (day) => <Earnings {...day} />)}</Days>
);

/** The server gives this kind nothing to show: it is an empty card. */
export const OrgDetailsLTransaction = () => (
  <OrganismSection>
    <MovementList>
      <MovementRow amount="-" />
    </MovementList>
  </OrganismSection>
);

function Days({ json, children }: OrganismProps & { children: (days: Day[]) => ReactNode }) {
  const entity = useOrganism(OrgDetailsLTransactionListEntity, json);
  if (!entity) return null;
  const { sectionTitle, seeAll, destination, transactions = [], isFiltered } = entity;
  const onSort = filterOf(destination);
  if (showsEmptyState(entity)) {
    const empty = <EmptyBlock {...entity} onPressed={wayToTab(destination)} />;
    if (!isFiltered) return empty;
    return (
      <OrganismSection sectionTitle={sectionTitle} onSort={onSort}>
        {empty}
      </OrganismSection>
    );
  }
  if (!transactions.length) return null;
  // Here a label alone is enough for the link.
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      seeAll={seeAll && { ...seeAll, show: true }}
      onSeeAll={openFromTransactions}
      onSort={seeAll ? undefined : onSort}
    >
      {children(transactions)}
    </OrganismSection>
  );
}

const Transactions = ({ days }: { days: Day[] }) => (
  <MovementList>
    {each(
      days.flatMap(({ date, items = [] }) => items.map((item) => rowOf(item, date))),
      (row) => (
        <TransactionRow {...row} />
      ),
    )}
  </MovementList>
);

const listed = (...texts: (string | undefined)[]) => texts.filter((text) => !isBlank(text)).join(' · ');

/** What can be done about it stands in the sheet of its details, as for every other transaction. */
function rowOf(item: ItemMyTransaction, date?: string): CardItemEntity {
  const { thumbnail, title, subTitle1: counterpart, subTitle2, price, priceColor, actions = [] } = item;
  const [amount, currency] = [{ text: price?.value }, { text: price?.currency }];
  const details = {
    molContentPrice: {
      amount: { first: amount, second: currency },
      subtitle: { text: listed(title, counterpart) },
    },
    subTitle5: { text: listed(date, subTitle2) },
    actions: z.encode(z.array(ItemDataCardCover), actions),
  };
  return {
    thumbnail,
    label: { text: title },
    beneficiary: counterpart,
    richTitle: {
      first: { ...amount, color: priceColor === 'GREEN' ? 'var(--success)' : undefined },
      second: currency,
      alignment: 'MIDDLE',
    },
    // The sheet has room for both.
    subtitle: { text: actions.length && !isBlank(date) ? date : listed(date, subTitle2) },
    destinationModel: actions.length ? { body: { bottomSheet: details } } : undefined,
  };
}

const Earnings = ({ date, items = [] }: Day) => (
  <div className={styles.day}>
    {!isBlank(date) && (
      <BasicText as="h3" textType="titleSmall" text={date} color="var(--on-surface-variant)" />
    )}
    <MovementList>
      {each(items, ({ thumbnail, subTitle, title, subTitle2, price, subTitle1 }) => (
        <MovementRow
          icon={thumbnail?.value}
          name={title}
          kind={listed(subTitle, subTitle1)}
          amount={price?.value}
          currency={price?.currency}
          note={!isBlank(subTitle2) && <BasicTag text={subTitle2} color="#efe4ff" textColor="#444748" />}
        />
      ))}
    </MovementList>
  </div>
);
