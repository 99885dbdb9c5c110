import { useContactNames } from '@/app-state/contacts';
import { BasicText } from '@/design/text';
import { MolContentTextIconL } from '@/design/transaction-card';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemTransactionEntity } from '@/entities/list-items';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { OrgEmptyPage } from '../empty/empty-page';
import { wayToTab } from '../open-item';
import { OrganismSection } from '../organism-section';
import { OrgDetailsLTransactionListEntity } from './record';
import styles from './view.module.css';

/** Transactions under their days, the newest first. */
export function OrgDetailsLTransactionList({ json }: OrganismProps) {
  const entity = useOrganism(OrgDetailsLTransactionListEntity, json);
  if (!entity) return null;
  const { sectionTitle, seeAll, destination, transactions = [], isFiltered } = entity;
  const onSort = destination && (() => openDestination(destination));
  if (showsEmptyState(entity)) {
    const empty = <OrgEmptyPage {...entity} onPressed={wayToTab(destination)} />;
    if (!isFiltered) return empty;
    return (
      <OrganismSection sectionTitle={sectionTitle} onSort={onSort}>
        {empty}
      </OrganismSection>
    );
  }
  if (!transactions.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll} onSort={seeAll ? undefined : onSort}>
      {transactions.map((day, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a day without a date is known by its place
        <Day key={index} {...day} />
      ))}
    </OrganismSection>
  );
}

function Day({ date, items = [] }: ItemTransactionEntity) {
  const findContactName = useContactNames();
  return (
    <div className={styles.day}>
      <BasicText as="h3" textType="titleSmall" text={date} color="var(--on-surface-variant)" maxLines={1} />
      <div className={styles.rows}>
        {items.map((item, index) => (
          <MolContentTextIconL
            // biome-ignore lint/suspicious/noArrayIndexKey: the server gives rows no name
            key={index}
            icon={item.thumbnail?.value}
            title={item.title}
            subtitle={item.subTitle1}
            description={item.subTitle2}
            amount={item.price?.value}
            currency={item.price?.currency}
            priceColor={item.priceColor}
            actions={item.actions}
            findContactName={findContactName}
            onDestination={openDestination}
          />
        ))}
      </div>
    </div>
  );
}
